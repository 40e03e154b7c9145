using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>An effect that gives or takes mana.</summary>
public abstract class ManaEffect<TData> : InstantSpellEffect<TData>
    where TData : BaseSpellEffectData
{
    /// <summary>For the owner of the unit, over which the change is shown.</summary>
    protected static void ChangeMana(EntityId unit, int change)
    {
        var mana = GamePlayEngine.Module<IManaModule>();
        var owner = OwnerOf(unit);
        mana.AddMana(owner, change);

        // A full or an empty supply changes by less, or not at all.
        var shown = Math.Clamp(mana.ManaOf(owner) + change, 0, mana.TotalMana) - mana.ManaOf(owner);
        if (shown != 0)
        {
            GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit, $"{shown:+0;-0}", FloatingTextType.Mana);
        }
    }
}
