using System.Collections;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Engine.Templates;

/// <summary>What the attributes of one element mean, worked out with the first copy and applied to each.</summary>
internal sealed class ElementPlan
{
    private readonly Platform platform;
    private readonly Action<Finding> report;
    private readonly Placement placement = new();
    private readonly List<Setting> values = [];
    private readonly List<Setting> references = [];
    private readonly List<Setting> events = [];
    private string tag = "";
    private int layer;

    /// <param name="built">The first copy, with its components.</param>
    /// <param name="own">How many of them belong to the element itself; the Component elements inside made the others.</param>
    public ElementPlan(Platform platform, TemplateNode node, SceneObject built, int own, Action<Finding> report)
    {
        this.platform = platform;
        this.report = report;
        // What a class adds is meant before what the element brings along.
        var components = Enumerable.Range(0, own).Reverse().ToArray();
        foreach (var attribute in platform.Theme.AttributesOf(node, report))
        {
            Read(attribute, built, components);
        }

        foreach (var component in node.Children.Where(static child => child.Name == TemplateElements.Component))
        {
            foreach (var attribute in component.Attributes.Where(static attribute => attribute.Name != "class"))
            {
                ReadField(attribute, built, [own]);
            }

            own++;
        }
    }

    /// <summary>A reference or event of a component, which the template's other elements answer.</summary>
    internal sealed record Setting(int Component, Member Member, TemplateAttribute Attribute, object? Value = null);

    public bool IsActive { get; private set; } = true;

    public IReadOnlyList<Setting> References => references;

    public IReadOnlyList<Setting> Events => events;

    public void Apply(SceneObject built)
    {
        built.Tag = tag;
        built.Layer = layer;
        placement.Apply(built.Transform);
        foreach (var setting in values)
        {
            // Each copy has its own lists.
            var value = setting.Value is ICollection ? Read(setting.Attribute, setting.Member.Type) : setting.Value;
            setting.Member.Set(built.Components[setting.Component], value);
        }
    }

    private void Read(TemplateAttribute attribute, SceneObject built, int[] components)
    {
        switch (attribute.Name)
        {
            case "name" or "class" or "style" or "template":
                break;
            case "tag":
                tag = attribute.Text;
                break;
            case "active":
                IsActive = Read(attribute, typeof(bool)) is not false;
                break;
            case "layer":
                layer = Read(attribute, typeof(int)) as int? ?? 0;
                break;
            default:
                var remedy = placement.Read(attribute.Name, attribute.Text, isInterface: built.Transform is RectTransform);
                if (remedy is null)
                {
                    ReadField(attribute, built, components);
                }
                else if (remedy.Length > 0)
                {
                    report(attribute.Fault("This cannot be read.", remedy));
                }

                break;
        }
    }

    private void ReadField(TemplateAttribute attribute, SceneObject built, int[] components)
    {
        foreach (var component in components)
        {
            if (TypeMembers.Of(built.Components[component].GetType()).Find(attribute.Name) is not { } member)
            {
                continue;
            }

            var setting = new Setting(component, member, attribute);
            if (member.Use == MemberUse.Event)
            {
                events.Add(setting);
            }
            else if (member.Use == MemberUse.Reference)
            {
                references.Add(setting);
            }
            else if (Read(attribute, member.Type) is { } value)
            {
                values.Add(setting with { Value = value });
                if (member.Naming?.FindFault(platform, attribute.Text) is var (problem, remedy))
                {
                    report(attribute.Fault(problem, remedy));
                }
            }

            return;
        }

        var known = components.SelectMany(component => TypeMembers.Of(built.Components[component].GetType()).Names);
        report(attribute.Fault("There is no such attribute here.", Finding.Suggest(attribute.Name, [.. known, .. Placement.Names])));
    }

    /// <summary>Null when the text cannot be read, which is reported.</summary>
    private object? Read(TemplateAttribute attribute, Type type)
    {
        if (AttributeText.TryRead(platform, attribute.Text, type, out var value))
        {
            return value;
        }

        report(attribute.Fault($"This cannot be read as {type.Name}.", ValueForms.RemedyFor(type)));
        return null;
    }
}
