using Fennow.Engine.Assets;

namespace Fennow.Engine.Templates;

/// <summary>
/// Puts another file's elements in place of a Use element. Its attributes go to their root, those with a dot to the
/// element of that name (<c>title.term="…"</c>), and the elements inside it take the place of their Slot.
/// </summary>
internal static class TemplateUse
{
    public static TemplateNode Expand(Platform platform, TemplateNode use, Action<Finding> report)
    {
        if (use["template"] is not { } path || platform.Assets.Find<Template>(path) is not { } template)
        {
            report(use.Fault("There is no such template.", Finding.Suggest(use["template"] ?? "", PathsOf(platform))));
            return new TemplateNode(use.File, use.Line, "Area", [], []);
        }

        var used = template.Root.Copy();
        var attributes = use.Attributes.Where(static attribute => attribute.Name != "template");
        foreach (var attribute in attributes.OrderBy(static attribute => ShapeVariant.IsMeant(attribute.Name)))
        {
            var parts = attribute.Name.Split('.', 2);
            var target = parts.Length == 1 ? used : used.All().FirstOrDefault(node => node["name"] == parts[0]);
            if (target is null)
            {
                report(attribute.Fault($"{path} has no element of that name.", Finding.Suggest(parts[0], [.. used.All().Select(static node => node["name"]).OfType<string>()])));
                continue;
            }

            // What is written here also holds before what the file says for a wide frame.
            target.Attributes.RemoveAll(old => old.Name == parts[^1] || old.Name == ShapeVariant.Prefix + parts[^1]);
            target.Attributes.Add(attribute with { Name = parts[^1] });
        }

        FillSlot(used, use.Children);
        return used;
    }

    private static string[] PathsOf(Platform platform) =>
        [.. platform.Assets.Paths.Where(static path => path.EndsWith(Template.FileEnding, StringComparison.Ordinal)).Select(static path => path[..^Template.FileEnding.Length])];

    private static void FillSlot(TemplateNode used, List<TemplateNode> inserted)
    {
        var holder = used.All().FirstOrDefault(static node => node.Children.Exists(static child => child.Name == TemplateElements.Slot));
        if (holder is null)
        {
            used.Children.AddRange(inserted);
            return;
        }

        var slot = holder.Children.FindIndex(static child => child.Name == TemplateElements.Slot);
        holder.Children.RemoveAt(slot);
        holder.Children.InsertRange(slot, inserted);
    }
}
