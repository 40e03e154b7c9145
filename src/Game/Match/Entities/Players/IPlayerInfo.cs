using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>One of the two players, and what they have brought into the match.</summary>
public interface IPlayerInfo
{
    PlayerId PlayerId { get; }

    BoardSideId BoardSide { get; }

    EntityDefinitionId HeroDefinitionId { get; }

    SkinId DaySkin { get; }

    SkinId NightSkin { get; }

    /// <summary>The whole deck.</summary>
    IReadOnlyList<SpellId> Cards { get; }

    /// <summary>The numbers of the hero's abilities; <see cref="IdMapping.GetHeroAbility"/> names them.</summary>
    IReadOnlyList<int> Abilities { get; }

    /// <summary>For each slot the spell that summons its hireling.</summary>
    IReadOnlyList<SpellId> Minions { get; }

    string Name { get; }

    /// <summary>Empty without a clan.</summary>
    string ClanName { get; }

    int Level { get; }

    int VictoryScore { get; }

    void UpdateUsername(string name);
}
