using Fennow.Engine.Assets;
using Fennow.Engine.Objects;

namespace Fennow.Engine.Templates;

/// <summary>
/// A screen, a row, a unit's model or an effect as its file describes it. Each copy is built whole, its references
/// bound, before it is put into the scene: its components start complete.
/// </summary>
public sealed class Template
{
    internal const string FileEnding = ".xml";

    private bool isKnown;

    internal Template(TemplateNode root)
    {
        Root = root;
    }

    internal TemplateNode Root { get; }

    /// <summary>Puts a copy below the parent, or at the root of the active scene.</summary>
    public SceneObject Instantiate(Platform platform, SceneObject? parent = null)
    {
        var copy = Build(platform);
        if (parent is not null)
        {
            copy.SetParent(parent, keepsWorldPlacement: false);
        }
        else
        {
            copy.MoveTo(platform.Scenes.Active ?? platform.Scenes.Lasting);
        }

        return copy;
    }

    /// <summary>Puts a copy into the scene and gives the component at its root for which the template is made.</summary>
    public T Instantiate<T>(Platform platform, SceneObject? parent = null)
        where T : class => Instantiate(platform, parent).Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name} at its root.");

    /// <summary>A complete copy that is in no scene yet. With the first one, the file's faults are logged.</summary>
    public SceneObject Build(Platform platform)
    {
        var build = new TemplateBuild(platform, isFirst: !isKnown);
        var copy = build.Run(Root);
        isKnown = true;
        foreach (var finding in build.Findings)
        {
            platform.Log.Error(finding.ToString());
        }

        return copy;
    }

    /// <summary>All that is wrong with the file, the templates inside it included.</summary>
    public IEnumerable<Finding> Check(Platform platform)
    {
        // On a fresh tree: what was worked out already would not be told again.
        var build = new TemplateBuild(platform, isFirst: true);
        build.Run(Root.Copy());
        return [.. build.Findings, .. build.Inner.SelectMany(inner => inner.Check(platform))];
    }

    public override string ToString() => $"{Root.File}:{Root.Line}";
}
