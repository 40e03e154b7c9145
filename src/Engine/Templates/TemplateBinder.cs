using Fennow.Engine.Assets;
using Fennow.Engine.Objects;

namespace Fennow.Engine.Templates;

/// <summary>Connects the elements of one copy: names with fields, events with methods.</summary>
internal sealed class TemplateBinder(Platform platform, Action<Finding> report)
{
    private readonly Dictionary<(object Owner, Member Member), SortedList<int, object>> lists = [];
    private readonly List<Scope> scopes = [];

    public void Add(Scope scope) => scopes.Add(scope);

    /// <summary>
    /// Gives an object or a template to the field that has the element's name, in the nearest element around it that
    /// has such a field. The number at the end of a name is the place in a list.
    /// </summary>
    /// <returns>The group of references that the element makes for that field, if it is one.</returns>
    public object? Bind(TemplateNode node, object content, Scope? outer)
    {
        if (node["name"] is not { } name)
        {
            return null;
        }

        object? group = null;
        var isBound = false;
        for (var scope = outer; scope is not null && !isBound; scope = scope.Outer)
        {
            foreach (var owner in scope.Owners())
            {
                if (FindField(owner, name, out var place) is not { } member)
                {
                    continue;
                }

                isBound = true;
                var type = member.ItemType ?? member.Type;
                if (PartOf(content, type) is not { } part)
                {
                    report(node.Fault($"{owner.GetType().Name}.{member.Name} is a {type.Name}, which this is not.", "Name another element or add that component."));
                    continue;
                }

                group = Member.IsGroup(type) ? part : group;
                Give(owner, member, place, part);
            }
        }

        if (!isBound && content is Template)
        {
            report(node.Fault("No field takes this template.", $"Give the class around it a property {name} of type Template."));
        }

        return group;
    }

    /// <summary>Settles what needs the whole copy.</summary>
    public void Finish(bool checksRequired)
    {
        foreach (var ((owner, member), items) in lists)
        {
            member.SetList(owner, [.. items.Values]);
        }

        foreach (var scope in scopes)
        {
            foreach (var setting in scope.Node.Plan!.References)
            {
                Refer(scope, setting);
            }

            foreach (var setting in scope.Node.Plan.Events)
            {
                Connect(scope, setting);
            }
        }

        if (checksRequired)
        {
            scopes.ForEach(CheckRequired);
        }
    }

    private static Member? FindField(object owner, string name, out int place)
    {
        var members = TypeMembers.Of(owner.GetType());
        place = 0;
        if (members.Find(name) is { Use: MemberUse.Reference } exact)
        {
            return exact;
        }

        var stem = name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        return stem.Length < name.Length && int.TryParse(name.AsSpan(stem.Length), out place)
            && members.Find(stem) is { Use: MemberUse.Reference, ItemType: not null } list ? list : null;
    }

    private static object? PartOf(object content, Type type)
    {
        if (type.IsInstanceOfType(content))
        {
            return content;
        }

        if (content is not SceneObject built)
        {
            return null;
        }

        return Member.IsGroup(type) ? Activator.CreateInstance(type)
            : type.IsInstanceOfType(built.Transform) ? built.Transform
            : built.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    private void Give(object owner, Member member, int place, object part)
    {
        if (member.ItemType is null)
        {
            member.Set(owner, part);
            return;
        }

        if (!lists.TryGetValue((owner, member), out var items))
        {
            lists[(owner, member)] = items = [];
        }

        items[place] = part;
    }

    /// <summary>An attribute names elements anywhere in the template, or the file of a template.</summary>
    private void Refer(Scope scope, ElementPlan.Setting setting)
    {
        var (component, member, attribute, _) = setting;
        var owner = scope.Object.Components[component];
        var type = member.ItemType ?? member.Type;
        List<object> parts = [];
        foreach (var name in attribute.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            object? content = type == typeof(Template) ? platform.Assets.Find<Template>(name) : FindElement(scope, name);
            if (content is not null && PartOf(content, type) is { } part)
            {
                parts.Add(part);
            }
            else
            {
                report(attribute.Fault($"There is no {type.Name} \"{name}\".", type == typeof(Template) ? "Write the path of a template." : "Write the name of an element of this template."));
            }
        }

        if (member.ItemType is not null)
        {
            member.SetList(owner, parts);
        }
        else if (parts.Count > 0)
        {
            member.Set(owner, parts[0]);
        }
    }

    private static SceneObject? FindElement(Scope? scope, string name)
    {
        for (; scope is not null; scope = scope.Outer)
        {
            if (scope.Object.Name == name)
            {
                return scope.Object;
            }

            if (scope.Object.Find(name) is { } inside)
            {
                return inside;
            }
        }

        return null;
    }

    private void Connect(Scope scope, ElementPlan.Setting setting)
    {
        var (component, member, attribute, _) = setting;
        var source = scope.Object.Components[component];
        var parts = attribute.Text.TrimEnd(')').Split('(', 2);
        SortedSet<string> known = [];
        for (var outer = scope; outer is not null; outer = outer.Outer)
        {
            foreach (var owner in outer.Owners().Where(owner => owner != source))
            {
                var members = TypeMembers.Of(owner.GetType());
                known.UnionWith(members.MethodNames);
                if (!members.Methods(parts[0]).Any())
                {
                    continue;
                }

                if (EventCall.Connect(member.Type, owner, members.Methods(parts[0]), parts.ElementAtOrDefault(1), ReadArgument) is { } call)
                {
                    member.Listen(source, call);
                }
                else
                {
                    var told = string.Join(", ", member.Type.GetMethod("Invoke")!.GetParameters().Select(static parameter => parameter.ParameterType.Name));
                    report(attribute.Fault($"{owner.GetType().Name}.{parts[0]} does not fit.", $"Let it take ({told}) or nothing, and return nothing."));
                }

                return;
            }
        }

        report(attribute.Fault("No class around this has such a public method.", Finding.Suggest(parts[0], known)));
    }

    private object? ReadArgument(string text, Type type) => AttributeText.TryRead(platform, text, type, out var value) ? value : null;

    private void CheckRequired(Scope scope)
    {
        foreach (var owner in scope.Owners())
        {
            foreach (var member in TypeMembers.Of(owner.GetType()).Required.Where(member => member.Get(owner) is null))
            {
                var type = member.ItemType ?? member.Type;
                report(scope.Node.Fault(
                    $"{owner.GetType().Name} needs {member.Name}.",
                    member.Use == MemberUse.Reference ? $"Name the {type.Name} inside it \"{member.Name}\"." : $"Add {member.Name}=\"...\"."));
            }
        }
    }
}
