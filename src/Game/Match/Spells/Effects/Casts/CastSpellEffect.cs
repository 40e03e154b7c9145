/*
 * Casts another spell with the same caster, and builds its one target from the setting in the
 * data.
 */
namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>Starts the further spell and does not wait for it.</summary>
public sealed class CastSpellEffect : InstantSpellEffect<CastSpellEffectData>
{
    protected override void Apply(CastSpellEffectData data, SpellEffectArgs args)
    {
        var spells = GamePlayEngine.Module<ISpellModule>();
        switch (data.Target)
        {
            // A caster without a tile fails this guard and matches no other case, so nothing is
            // cast.
            case EEffectTarget.Source when TileOf(args.Caster) is { } tile:
                spells.Cast(data.SpellId, [new SpellTarget(tile, args.Caster)], args.Caster);
                break;
            case EEffectTarget.Target:
                // Passes the whole target on, entity included, whereas the next case passes its
                // tile alone.
                spells.Cast(data.SpellId, [args.Target], args.Caster);
                break;
            case EEffectTarget.TargetTile:
                spells.Cast(data.SpellId, [args.Target.TileTargeted], args.Caster);
                break;
        }
    }
}
