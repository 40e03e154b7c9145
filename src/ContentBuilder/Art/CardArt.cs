namespace Fennow.ContentBuilder.Art;

/// <summary>The file cards.json: which icon and which school of magic make the sprite of each spell and ability.</summary>
public sealed record CardArt(
    Dictionary<string, School> Schools, Dictionary<string, CardMotif> Spells, Dictionary<string, CardMotif> Abilities);

/// <summary>The colours that all sprites of one kind of magic share.</summary>
public sealed record School(string Deep, string Mid, string Light, string[] Icon, string Glow);

/// <summary>What a card shows.</summary>
/// <param name="Side">The half of the clock that the spell belongs to: sun or moon stands behind the icon.</param>
/// <param name="Rune">Traps lie on a ring on the ground.</param>
public sealed record CardMotif(string Icon, string School, CardSide Side = CardSide.None, CardRune Rune = CardRune.None);

/// <summary>The half of the day that stands behind an icon.</summary>
public enum CardSide { None, Day, Night }

/// <summary>The ring on the ground on which a trap lies.</summary>
public enum CardRune { None, Single, Lasting }
