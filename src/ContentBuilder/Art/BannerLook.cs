namespace Fennow.ContentBuilder.Art;

/// <summary>An entry of banners.json: what one clan's banner looks like.</summary>
/// <param name="Cloth">Light and dark.</param>
/// <param name="Emblem">The icon on it.</param>
public sealed record BannerLook(string[] Cloth, BannerCut Cut, BannerPattern Pattern, string Emblem);

/// <summary>How a banner ends below.</summary>
public enum BannerCut
{
    Pointed,
    Forked,
    Round,
    Tails,
}

/// <summary>The darker part of a banner's cloth.</summary>
public enum BannerPattern
{
    Halved,
    Striped,
    Chevron,
    Quartered,
    Rays,
}
