using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Reads the builder's own data files; whatever is wrong in one ends the build with all its findings.</summary>
internal static class ContentFile
{
    private static readonly AssetReader reader = new();

    public static T Read<T>(string file)
        where T : class
    {
        var findings = new List<Finding>();
        var read = reader.Read<T>(File.ReadAllBytes(file), file, findings);
        ContentException.ThrowIfAny(findings);
        return read!;
    }
}
