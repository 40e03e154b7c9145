namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Kept for curses; does nothing.</summary>
public sealed class RevealCursesEffectData : SpellEffectData<NoEffect>;
