using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Social.Clans.Joining;

/// <summary>A reason that shows for a moment beside a button which cannot do as asked: <c>screens/clans/Remark</c>.</summary>
public sealed class Remark : Component
{
    private static readonly WaitForSeconds duration = new(3, IsRealTime: true);

    public required Text RemarkText { get; set; }

    public void Show(string term, params (string Name, object? Value)[] parameters)
    {
        Hide();
        RemarkText.SetTerm(term, parameters);
        Object.SetActive(true);
        StartTask(HideLater());
    }

    public void Hide() => Object.SetActive(false);

    private IEnumerator HideLater()
    {
        yield return duration;
        Hide();
    }
}
