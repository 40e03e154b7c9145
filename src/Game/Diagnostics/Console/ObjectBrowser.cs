using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>The console's page of objects: a column for the roots of all scenes, and one for the children of each chosen object.</summary>
public sealed class ObjectBrowser : Component
{
    private static readonly WaitForSeconds betweenRefreshes = new(0.5f, IsRealTime: true);

    /// <summary>The way from a root to the chosen object.</summary>
    private readonly List<SceneObject> parents = [];

    public required Repeater Columns { get; set; }

    public required TransformInspector Details { get; set; }

    protected override void OnEnabled() => StartTask(FollowScenes());

    private IEnumerator FollowScenes()
    {
        while (true)
        {
            Refresh();
            yield return betweenRefreshes;
        }
    }

    private void Choose(int column, SceneObject chosen)
    {
        parents.RemoveRange(column, parents.Count - column);
        parents.Add(chosen);
        Refresh();
    }

    private void Refresh()
    {
        parents.RemoveAll(static parent => !parent.Exists);
        var scenes = Platform.Scenes;
        var roots = scenes.All.Append(scenes.Lasting).SelectMany(static scene => scene.Roots).Where(static root => root.IsActive);
        var columns = parents.Select(IEnumerable<SceneObject> (parent) => parent.Children).Prepend(roots);

        // Copies, because the console's own rows are among the objects.
        Columns.Show<Repeater, (int Index, SceneObject[] Objects)>(
            [.. columns.Select(static objects => objects.ToArray()).Index()],
            (rows, column) => rows.Show<ObjectButton, SceneObject>(column.Objects, (row, shown) =>
                row.Show(shown, isChosen: parents.ElementAtOrDefault(column.Index) == shown, () => Choose(column.Index, shown))));
        Details.Inspect(parents.LastOrDefault());
    }
}

/// <summary>An object in the <see cref="ObjectBrowser"/>, with the number of its children.</summary>
public sealed class ObjectButton : Component
{
    private Action? choose;

    public Color InactiveColor { get; set; }

    public void Show(SceneObject shown, bool isChosen, Action onChosen)
    {
        choose = onChosen;
        if (Get<Button>() is { Label: { } label } button)
        {
            button.IsChosen = isChosen;
            (label.Value, label.Color) = ($"{shown.Name}:{shown.Children.Count}", shown.IsActive ? Color.White : InactiveColor);
        }
    }

    public void Choose() => choose?.Invoke();
}
