/*
 * Starts a practice match in a running game and gives the HUD tests short ways to press controls
 * and tiles and to read what is shown. Controls and tiles are turned into screen positions, and
 * input goes to the game from there, so tests take the same path as a player. Each helper also
 * runs some game time, because input and view need frames to take effect. What the player's client
 * raises collects in one list, which tests may clear.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Samples.Matches;
using Fennow.Game.UI.Match.Hud;
using Fennow.Game.UI.Match.Hud.Displays;
using Fennow.Game.UI.Match.Hud.Tooltips;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.UI.Match.Hud;

/// <summary>The whole game in the player's first turn of a practice match: four mana by day, and one hireling on the board.</summary>
internal sealed class HudFixture : IDisposable
{
    /// <summary>
    /// The language is set before the match begins, so the texts are made in it from the start.
    /// Without a change the shipped setup is used. The list is emptied last, so tests find only
    /// what they cause themselves.
    /// </summary>
    public HudFixture(Func<PracticeSetup, PracticeSetup>? change = null, string language = "en")
    {
        Game.Platform.Texts.Language = language;
        Practice = new PracticeMatch(change?.Invoke(PracticeSetup.Shipped) ?? PracticeSetup.Shipped);
        Game.Await(Practice.Begin());
        Game.Run(seconds: 0.5);
        Sent.Clear();
    }

    public RunningGame Game { get; } = RunningGame.InMenu();

    public PracticeMatch Practice { get; }

    public HudScreenView View => ViewOf(Game);

    public HumanController Player => Game.Read(static () => PracticeMatch.Player);

    public EntityId Hero => GamePlayEngine.Module<IEntityModule>().GetPlayerHero(Player.PlayerId).Id;

    public List<BaseCommandDto> Sent => Practice.Match.Client.Raised;

    /// <summary>The name of the card that is being aimed; empty for nothing.</summary>
    public string Aimed => Player.AimedSpell.IsValid ? CardModule.CardName(Player.AimedSpell) : "";

    /// <summary>The title of the tooltip that is shown; empty for none.</summary>
    public string Tooltip => View.Object.GetInChildren<HudTooltip>()?.TitleTxt.Value ?? "";

    /// <summary>
    /// False as well when the animator has no state yet.
    /// </summary>
    public bool EndTurnGlows => View.CharacterTurns.EndTurnButtonGlow.State?.Name == "Glow";

    public static HudScreenView ViewOf(RunningGame game) => game.Read(static () => (HudScreenView)IHud.Current!);

    /// <summary>Each card by its image, and the grey ones in brackets.</summary>
    public static string HandOf(HudScreenView view) => string.Join(' ', view.SpellCards.Select(static slot =>
        slot.Card.CardImage.Get<Image>()!.Sprite.Replace("spells/", "") is var name && slot.Card.Face.Shift == ColorShift.None ? name : $"({name})"));

    /// <summary>Such as "move attack"; "-" while they are hidden.</summary>
    public static string PipsOf(HudScreenActionPoints pips) =>
        !pips.Object.IsActive ? "-" : $"{(pips.Move.IsDone ? "" : "move")} {(pips.Attack.IsDone ? "" : "attack")}".Trim();

    public Vector2 PlaceOf(string control) => ((RectTransform)View.Object.Find(control)!.Transform).Bounds.Center;

    public Vector2 PlaceOf(Point tile) => Game.Platform.World.MainCamera!.WorldToScreen(GamePlayEngine.Module<IGridModule>().GridToWorld(tile)).AsVector2();

    /// <summary>The life bar of who stands there.</summary>
    public LifeBar BarOver(Point tile) => Game.Platform.Scenes.FindAll<LifeBar>()
        .Where(static bar => bar.Exists)
        .MinBy(bar => Vector2.Distance(bar.Health.Area.Bounds.Center, PlaceOf(tile)))!;

    public void Click(string control)
    {
        Game.ClickAt(PlaceOf(control));
        Game.Run();
    }

    public void RestOn(string control)
    {
        Game.Do(new PointerMoved(PlaceOf(control)));
        Game.Run(seconds: 0.5);
    }

    /// <summary>
    /// Leaves the pointer pressed; Release has to follow.
    /// </summary>
    public void Hold(string control)
    {
        Game.Do(new PointerMoved(PlaceOf(control)), new PointerPressed(PlaceOf(control)));
        Game.Run(seconds: 0.5);
    }

    public void Release()
    {
        // Lets go where the pointer is now, so a move after the press makes it a drag.
        Game.Do(new PointerReleased(Game.Platform.Input.PointerPosition));
        Game.Run();
    }

    public void ClickTile(int x, int y)
    {
        Game.ClickAt(PlaceOf(new Point(x, y)));
        // Gives the order time to start before waiting for it to end. Use Game.ClickAt to look at
        // an action that is under way.
        Game.Run(seconds: 0.5);
        Game.Await(Practice.UntilAtRest());
        Game.Run(seconds: 0.8);
    }

    public void Type(params Key[] keys)
    {
        foreach (var key in keys)
        {
            // One key at a time with a run after each, so that every key meets the focus the last
            // one left.
            Game.Type(key);
            Game.Run();
        }
    }

    /// <summary>
    /// Uses up an action in the module itself, without a click or a move on the board.
    /// </summary>
    public void Spend(EntityId unit, EPlayerActionType action) => GamePlayEngine.Module<IGameActionModule>().RegisterAction(unit, action);

    public void Dispose() => Game.Dispose();
}
