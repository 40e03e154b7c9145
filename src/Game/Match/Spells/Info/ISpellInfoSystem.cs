using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Info;

/// <summary>Describes spells and statuses as lines of numbers, for cards, tooltips and the bot. It needs no match.</summary>
public interface ISpellInfoSystem
{
    /// <summary>Its ranges, then what kind of spell it is, then what it does to each target.</summary>
    List<SpellEffectInfo> GetSpellInfos(SpellId spellId);

    /// <summary>The lines of the card one level above the one that the player owns; none at the last level.</summary>
    List<SpellEffectInfo> GetSpellInfosNextLevel(SpellId spellId);

    SpellEffectInfo[] GetStatusInfos(StatusDataId statusDataId);
}
