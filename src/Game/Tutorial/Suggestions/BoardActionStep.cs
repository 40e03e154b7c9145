/*
 * Gives steps on the board a hand and a focus effect over a tile. A derived step returns the
 * result of PointAt from Point, and the base class then disposes of it.
 */
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>A step that points at a tile with the hand.</summary>
public abstract class BoardActionStep : BaseActionSuggestionStep
{
    public required AssetPath TutorialHand { get; init; }

    public required VfxId FocusVfxId { get; init; }

    /// <summary>
    /// Looked up at each access, so it follows a unit that has moved.
    /// </summary>
    protected int TileOfUnit => GamePlayEngine.Module<IGridModule>().GetEntityTile(Info.EntityId);

    protected IDisposable PointAt(int tile) => new TileFocus(tile, GameEngine.Platform.Assets.Get<Template>($"{TutorialHand}"), FocusVfxId);
}
