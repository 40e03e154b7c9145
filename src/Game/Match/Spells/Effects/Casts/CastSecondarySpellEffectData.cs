using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>Lets the player aim a further spell.</summary>
public sealed class CastSecondarySpellEffectData : SpellEffectData<CastSecondarySpellEffect>
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;
}

/// <summary>
/// Lets the caster's player aim the further spell as their next choice, and does not wait for it: the pick goes to both
/// clients as a cast of its own. There is none when the player does something else instead, or runs out of time.
/// </summary>
public sealed class CastSecondarySpellEffect : InstantSpellEffect<CastSecondarySpellEffectData>
{
    protected override void Apply(CastSecondarySpellEffectData data, SpellEffectArgs args)
    {
        var players = GamePlayEngine.Module<IPlayerModule>();
        if (OwnerOf(args.Caster) == players.LocalPlayerId)
        {
            players.LocalController.AimFurther(data.SpellId);
        }
    }
}
