namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Kept for curses; does nothing.</summary>
public sealed class RevealCursesEffectData : BaseSpellEffectData;
