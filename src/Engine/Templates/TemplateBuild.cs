/*
 * Turns a tree of template nodes into a tree of scene objects, depth first. Build makes the object
 * of one node with its components, binds it and applies its plan, then hands the theme's parts and
 * the children to BuildInside, which calls Build again for ordinary elements. Plan, Parts, Used
 * and Inner are worked out with the first copy and stay on the nodes, so later copies reuse them.
 * The binder gets a scope for each object and is finished once, when the whole tree stands.
 */
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Templates;

/// <summary>Makes one copy of a template: objects, components and their values, bound by a <see cref="TemplateBinder"/>.</summary>
internal sealed class TemplateBuild
{
    private readonly Platform platform;
    private readonly bool isFirst;
    private readonly TemplateBinder binder;
    private readonly List<Finding> findings = [];

    /// <summary>The templates that are being put in, one inside the other.</summary>
    private readonly Stack<string?> used = new();

    /// <param name="isFirst">Tells what is wrong: later copies of the same template have the same faults.</param>
    public TemplateBuild(Platform platform, bool isFirst)
    {
        this.platform = platform;
        this.isFirst = isFirst;
        binder = new TemplateBinder(platform, Report);
    }

    public IReadOnlyList<Finding> Findings => findings;

    /// <summary>The templates that stand inside this one.</summary>
    public List<Template> Inner { get; } = [];

    public SceneObject Run(TemplateNode root)
    {
        var built = Build(root, outer: null);
        binder.Finish(isFirst);
        return built;
    }

    private SceneObject Build(TemplateNode node, Scope? outer)
    {
        if (node.Name == TemplateElements.Use)
        {
            return BuildUsed(node, outer);
        }

        var element = TemplateElements.Find(node.Name);
        if (element is null)
        {
            Report(node.Fault("There is no such element.", TemplateElements.Suggest(node.Name)));
            // With no outer scope the test is false, so an unknown root becomes a plain Object;
            // inside a RectTransform it becomes an Area.
            element = TemplateElements.Plain(isInterface: outer?.Object.Transform is RectTransform);
        }

        var built = new SceneObject(platform, node["name"] ?? node.Name, element.IsInterface);
        element.Fill(built);
        foreach (var type in platform.ComponentTypes.OfElement(node.Name))
        {
            AddClass(type, built);
        }

        AddClasses(node, built);
        // Taken before the Component children add theirs, so the plan learns how many components
        // come from the element and its own class attribute.
        var own = built.Components.Count;
        foreach (var further in node.Children.Where(static child => child.Name == TemplateElements.Component))
        {
            AddClasses(further, built);
        }

        var scope = new Scope(node, built, outer, binder.Bind(node, built, outer));
        node.Plan ??= new ElementPlan(platform, node, built, own, Report);
        node.Plan.Apply(built);
        binder.Add(scope);
        foreach (var child in (node.Parts ??= [.. platform.Theme.PartsOf(node)]).Concat(node.Children))
        {
            BuildInside(scope, child);
        }

        built.SetActive(node.Plan.IsActive);
        return built;
    }

    private SceneObject BuildUsed(TemplateNode use, Scope? outer)
    {
        // Run puts nothing on the stack: if a uses b and b uses a, the stack goes b, a, and only
        // the second b is refused.
        if (used.Contains(use["template"]))
        {
            Report(use.Fault("This template contains itself.", "Take out the Use element that leads back to it."));
            return new SceneObject(platform, use.Name);
        }

        use.Used ??= TemplateUse.Expand(platform, use, Report);
        used.Push(use["template"]);
        var built = Build(use.Used, outer);
        // Only nesting is refused: once popped, the same template can be used again beside this
        // one.
        used.Pop();
        return built;
    }

    private void BuildInside(Scope scope, TemplateNode child)
    {
        switch (child.Name)
        {
            // Build has already taken the Component children; a Slot still here was not filled and
            // yields no object.
            case TemplateElements.Component or TemplateElements.Slot:
                break;
            case TemplateElements.Template when child.Children is [var root]:
                child.Inner ??= new Template(root);
                Inner.Add(child.Inner);
                binder.Bind(child, child.Inner, scope);
                break;
            case TemplateElements.Template:
                Report(child.Fault($"There are {child.Children.Count} elements in it.", "Put exactly one element into it."));
                break;
            default:
                // The child is complete, with its own children and active state, before it gets
                // its parent.
                Build(child, scope).SetParent(scope.Object, keepsWorldPlacement: false);
                break;
        }
    }

    private void AddClasses(TemplateNode node, SceneObject built)
    {
        foreach (var name in node["class"]?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (platform.ComponentTypes.Find(name) is { } type)
            {
                AddClass(type, built);
            }
            else
            {
                Report(node.Fault($"There is no component class {name}.", platform.ComponentTypes.Suggest(name)));
            }
        }
    }

    /// <summary>A special kind of what the object has already takes the place of that: a button stays one button.</summary>
    private static void AddClass(Type type, SceneObject built)
    {
        // IsSubclassOf is false for equal types, so a class named twice replaces nothing; a class
        // derived from Button takes the Button's place and leaves the Image.
        if (built.Components.FirstOrDefault(component => type.IsSubclassOf(component.GetType())) is { } plain)
        {
            built.Forget(plain);
        }

        built.Add((Component)Activator.CreateInstance(type)!);
    }

    private void Report(Finding finding)
    {
        if (isFirst)
        {
            findings.Add(finding);
        }
    }
}
