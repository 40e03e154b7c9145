using System.Collections;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>
/// Waits until the player has aimed the further spell and it has been cast. That happens on the caster's client alone:
/// no command tells the other one.
/// </summary>
public sealed class CastSecondarySpellEffect : TimedSpellEffect<CastSecondarySpellEffectData>
{
    protected override IEnumerator Play(CastSecondarySpellEffectData data, SpellEffectArgs args)
    {
        var owner = OwnerOf(args.Caster);
        if (owner != GamePlayEngine.Module<IPlayerModule>().LocalPlayerId)
        {
            yield break;
        }

        CastSpellResult? pick = null;
        using (var aiming = new UseSpellControllerComponent(owner))
        {
            aiming.Complete += result => pick ??= result;
            aiming.Activate(data.SpellId);
            while (pick is null)
            {
                yield return null;
            }
        }

        if (!pick.Canceled)
        {
            yield return GamePlayEngine.Module<ISpellModule>().Cast(data.SpellId, [new SpellTarget(pick.Tiles[0], pick.Caster)], pick.Caster);
        }
    }
}
