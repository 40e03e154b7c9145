using System.Collections;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Mana;

/// <inheritdoc cref="IManaModule"/>
public sealed class ManaModule(ICommandModule commandModule, IPhotonProperties properties) : BaseGameplayModule, IManaModule
{
    public UEventHandler<PlayerId> ManaChange { get; } = new();

    public override string Id => nameof(IManaModule);

    public int Mana { get; private set; }

    public int OpponentMana { get; private set; }

    public int TotalMana => MatchRules.FullMana;

    public int ManaOf(PlayerId player) => player == PlayerModule.LocalPlayerId ? Mana : OpponentMana;

    public void AddMana(PlayerId ownerId, int mana) => commandModule.GetCommand<UpdateManaEvent>().SendEvent(ownerId, mana);

    public override void OnDisable()
    {
        (Mana, OpponentMana) = (0, 0);
        base.OnDisable();
    }

    protected override IEnumerator OnResync()
    {
        properties.Follow(PlayerModule.LocalPlayerId, PlayerProperties.Mana, ReadOwn);
        properties.Follow(PlayerModule.RemotePlayerId, PlayerProperties.Mana, ReadOpponents);
        yield break;
    }

    private void ReadOwn()
    {
        Mana = properties.GetPlayerProperty(PlayerModule.LocalPlayerId, PlayerProperties.Mana);
        ManaChange.RaiseSafely(PlayerModule.LocalPlayerId);
    }

    private void ReadOpponents()
    {
        OpponentMana = properties.GetPlayerProperty(PlayerModule.RemotePlayerId, PlayerProperties.Mana);
        ManaChange.RaiseSafely(PlayerModule.RemotePlayerId);
    }
}
