namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Shows the enemy's traps, or hides them again.</summary>
public sealed class RevealTrapsEffectData : SpellEffectData<RevealTrapsEffect>
{
    public bool HideTraps { get; init; }
}
