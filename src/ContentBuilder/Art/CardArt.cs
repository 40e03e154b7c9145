using System.Numerics;

namespace Fennow.ContentBuilder.Art;

/// <summary>The file cards.json: which icons and which school of magic make the sprite of each spell and ability.</summary>
public sealed record CardArt(
    Dictionary<string, School> Schools, Dictionary<string, EmblemPaint> Paints, Dictionary<string, CardMotif> Spells, Dictionary<string, CardMotif> Abilities);

/// <summary>The colours that all sprites of one kind of magic share, and the land behind its spells.</summary>
/// <param name="Sky">At the top, in the middle and at the horizon.</param>
public sealed record School(string Deep, string Mid, string Light, string[] Icon, string Glow, string[] Sky, CardLand Land);

/// <summary>What an emblem is made of: its colours from the shadow to the highlight, or from the rim to the heart of what glows.</summary>
public sealed record EmblemPaint(string Dark, string Mid, string Light, string Bright, bool Glows = false);

/// <summary>What a card shows.</summary>
/// <param name="Icon">Stands for it wherever it is small.</param>
/// <param name="Side">The half of the clock that the spell belongs to: it has a sky of that time.</param>
/// <param name="Rune">Traps lie on a ring on the ground.</param>
/// <param name="Emblems">Of a spell, from the hindmost to the foremost.</param>
public sealed record CardMotif(string Icon, string School, CardSide Side = CardSide.None, CardRune Rune = CardRune.None, Emblem[]? Emblems = null);

/// <summary>An icon in relief on a spell's card.</summary>
/// <param name="Icon">The card's own one when it is not given.</param>
/// <param name="Trim">The paint of the icon's small loose pieces.</param>
/// <param name="Inlay">The paint in its holes.</param>
/// <param name="At">From the middle of the sprite, to the right and down.</param>
/// <param name="Turn">Degrees, clockwise.</param>
public sealed record Emblem(
    string Paint, string? Icon = null, string? Trim = null, string? Inlay = null, Vector2 At = default, float Size = 172, float Turn = 0);

/// <summary>What stands on the horizon of a school's cards.</summary>
public enum CardLand { Hills, Woods, Peaks, Crags, Clouds, Walls }

/// <summary>The half of the day that stands behind an icon.</summary>
public enum CardSide { None, Day, Night }

/// <summary>The ring on the ground on which a trap lies.</summary>
public enum CardRune { None, Single, Lasting }
