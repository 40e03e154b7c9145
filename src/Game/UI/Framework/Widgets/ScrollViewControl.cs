using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.Core.Tasks;

namespace Fennow.Game.UI.Framework.Widgets;

/// <summary>Scrolls the view beside it until an item stands in its middle, or as near as its ends allow.</summary>
public sealed class ScrollViewControl : InterfaceComponent
{
    /// <summary>In which a list that has just been filled gets its items and its size.</summary>
    private const int SettlingFrames = 3;

    private FrameTask? currentCoroutine;

    public float LerpDuration { get; set; } = 0.5f;

    /// <summary>Whose middle is meant; the scroll view's own when not set.</summary>
    public RectTransform? MaskTransform { get; set; }

    public void CenterOnItem(RectTransform item, bool useLerp)
    {
        var view = Get<ScrollView>() ?? throw new InvalidOperationException($"\"{Object.Name}\" has no scroll view to move.");
        currentCoroutine = StartTask(Center(view, item, useLerp ? LerpDuration : 0));
    }

    public void CancelCoroutine()
    {
        if (currentCoroutine is not null)
        {
            Platform.Tasks.Stop(currentCoroutine);
        }
    }

    private IEnumerator Center(ScrollView view, RectTransform item, float seconds)
    {
        for (var i = 0; i < SettlingFrames; i++)
        {
            yield return Yielders.WaitForEndOfFrame;
        }

        if (!item.Object.Exists || view.Content is not { } content)
        {
            yield break;
        }

        var start = view.NormalizedPosition;
        var way = CenterOf(MaskTransform ?? Area) - CenterOf(item);
        var target = start - (way / Vector2.Max(content.Size - Area.Size, Vector2.One));
        if (view.Edge != ScrollEdge.Free)
        {
            target = Vector2.Clamp(target, Vector2.Zero, Vector2.One);
        }

        yield return ScriptedTween.Over(Platform.Clock, seconds, fraction => view.NormalizedPosition = Vector2.Lerp(start, target, fraction));
    }

    private Vector2 CenterOf(RectTransform area) => Area.ToLocal(area.ToWorld(new Vector3(area.Rect.Center, 0))).AsVector2();
}
