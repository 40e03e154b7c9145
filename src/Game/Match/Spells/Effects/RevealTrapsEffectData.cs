namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Shows the enemy's traps, or hides them again.</summary>
public sealed class RevealTrapsEffectData : BaseSpellEffectData
{
    public bool HideTraps { get; init; }
}
