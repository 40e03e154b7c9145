using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Players;

/// <inheritdoc cref="IPlayerInfo"/>
internal sealed class PlayerInfo(PlayerStaticInfo player) : IPlayerInfo
{
    public PlayerId PlayerId { get; } = player.playerId;

    public BoardSideId BoardSide { get; } = player.boardSide;

    public EntityDefinitionId HeroDefinitionId { get; } = player.heroId;

    public SkinId DaySkin { get; } = player.daySkin;

    public SkinId NightSkin { get; } = player.nightSkin;

    public IReadOnlyList<SpellId> Cards { get; } = player.cards ?? [];

    public IReadOnlyList<int> Abilities { get; } = player.abilities ?? [];

    public IReadOnlyList<SpellId> Minions { get; } = player.minions ?? [];

    public string Name { get; private set; } = player.name ?? "";

    public string ClanName { get; } = player.clanName ?? "";

    public int Level { get; } = player.level;

    public int VictoryScore { get; } = player.victoryScore;

    public void UpdateUsername(string name) => Name = name;
}
