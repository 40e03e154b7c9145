using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Marks a property whose value is empty or the name of a sound. Without any sounds, nothing is told.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SoundNameAttribute : ContentReferenceAttribute
{
    private const string Items = "sounds/items/";

    public override (string Problem, string Remedy)? FindFault(Platform platform, string name)
    {
        if (name.Length == 0 || platform.Assets.Read($"{Items}{name}.json") is not null)
        {
            return null;
        }

        var known = platform.Assets.Paths.Where(static path => path.StartsWith(Items, StringComparison.Ordinal))
            .Select(static path => Path.GetFileNameWithoutExtension(path)).ToArray();
        return known.Length == 0 ? null : ($"There is no sound \"{name}\".", Finding.AddOrCorrect(name, known, "Add it to a file in sound/"));
    }
}
