namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Gives mana to the target's owner.</summary>
public sealed class AddManaEffectData : BaseSpellEffectData
{
    public int Mana { get; init; }
}
