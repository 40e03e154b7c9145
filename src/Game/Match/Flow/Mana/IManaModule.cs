using Fennow.Game.Core.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Mana;

/// <summary>How much mana the players have. The room counts it; a change shows here once the room has written it.</summary>
public interface IManaModule : IBaseGameplayModule
{
    /// <summary>With the player whose mana was written, also when it is the same.</summary>
    UEventHandler<PlayerId> ManaChange { get; }

    /// <summary>The local player's.</summary>
    int Mana { get; }

    int OpponentMana { get; }

    int ManaOf(PlayerId player);

    /// <summary>The most that a player can have.</summary>
    int TotalMana { get; }

    /// <summary>For a spell's effect, on both clients: the speaker asks the room for the change.</summary>
    void AddMana(PlayerId ownerId, int mana);
}
