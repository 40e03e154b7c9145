using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>A step that puts a piece of the neutral side on the board. It does not wait for the command to run.</summary>
public abstract class NeutralPieceTutorialStep : BaseTutorialStep
{
    public required EntityDefinitionId EntityToSpawn { get; init; }

    protected static IGridModule GridModule => GamePlayEngine.Module<IGridModule>();

    protected void Create(int tile, int level = 0)
    {
        var piece = new EntityCreationInfo(GamePlayEngine.Module<IEntityModule>().CreateEntityId(), EntityToSpawn, tile, level: level);
        GamePlayEngine.Module<ICommandModule>().GetCommand<CreateEntityEvent>().SendEvent(PlayerId.Gaia, [piece]);
    }
}
