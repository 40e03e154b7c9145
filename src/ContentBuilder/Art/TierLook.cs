namespace Fennow.ContentBuilder.Art;

/// <summary>One badge of the file tiers.json.</summary>
/// <param name="Emblem">Its name in the icon set.</param>
/// <param name="Stars">Its place among the tiers of its metal.</param>
/// <param name="Field">The enamel behind the emblem, light and dark.</param>
public sealed record TierLook(string Emblem, TierMetal Metal, int Stars, string[] Field);

/// <summary>The nobler the metal, the more ornament a badge has.</summary>
public enum TierMetal
{
    Bronze,
    Silver,
    Gold,
    Ruby,
    Jade,
    Crystal,
}
