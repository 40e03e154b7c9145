using Fennow.Engine.Assets;
using Fennow.Engine.Templates;

namespace Fennow.Engine.UI.Sprites;

/// <summary>Marks a property whose value is empty or a name in the <see cref="SpriteTable"/>.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SpriteNameAttribute : ContentReferenceAttribute
{
    public override (string Problem, string Remedy)? FindFault(Platform platform, string name)
    {
        var sprites = platform.Sprites.Sprites;
        if (name.Length == 0 || sprites.Count == 0 || sprites.ContainsKey(name))
        {
            return null;
        }

        // A sprite of another group is never the one that was meant.
        var related = sprites.Keys.Where(known => GroupOf(known) == GroupOf(name) && !known.Contains('@'));
        return ($"There is no sprite \"{name}\".", Finding.AddOrCorrect(name, related, "Make it as art/README.md tells"));
    }

    private static string GroupOf(string name) => name[..(name.IndexOf('/') + 1)];
}
