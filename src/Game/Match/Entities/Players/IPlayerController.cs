using Fennow.Game.Core.Events;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// Decides for one side. The turn flow asks it for one action at a time; it answers with the command that would send that
/// action, and never changes the board itself.
/// </summary>
public interface IPlayerController : IDisposable
{
    UEventHandler WaitingForAction { get; }

    UEventHandler ActionSelected { get; }

    PlayerId PlayerId { get; }

    void GameSetupComplete();

    /// <summary>Once for each turn of its side, before the first <see cref="WaitForAction"/>.</summary>
    void StartTurn();

    /// <summary>The controller fills in the action when it has chosen. One that never chooses leaves the turn to the clock.</summary>
    void WaitForAction(PlayerAction playerAction);

    /// <summary>The turn flow calls it however the turn has ended: the controller stops listening and choosing.</summary>
    void EndTurn();

    /// <summary>From now on the bot chooses for this side.</summary>
    void HandOverToBot();
}
