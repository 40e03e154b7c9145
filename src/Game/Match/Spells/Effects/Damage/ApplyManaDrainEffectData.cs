namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>Takes mana from the target's owner and gives some to the caster's.</summary>
public sealed class ApplyManaDrainEffectData : SpellEffectData<ApplyManaDrainEffect>
{
    public int RemoveMana { get; init; }

    public int AddMana { get; init; }
}
