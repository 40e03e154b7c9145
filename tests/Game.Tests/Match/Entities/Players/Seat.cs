using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Board;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Services.Settings;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Entities.Players;

/// <summary>
/// A person at the left or at the right of a drawn match, who taps the board and presses what the HUD would offer. Tiles
/// have the same names from both sides. The hero is "hero"; a piece whose name begins with "foe" is the opponent's.
/// </summary>
internal sealed class Seat(bool isRight, string drawing = "flat 9x7") : IHudFeedback, IDisposable
{
    /// <summary>The spells that were cast here. What went over the wire has lost its name.</summary>
    private readonly List<SpellId> casts = [];

    public DrawnMatch Match { get; } = DrawnMatch.OnBoard(drawing, localPlayer: isRight ? 2 : 1);

    public HumanController Player => Match.Module<IPlayerModule>().LocalController;

    public HudEventListener Hud => Player.Hud;

    /// <summary>What the HUD has been told of aiming: "cast" or "reset".</summary>
    public List<string> HudCalls { get; } = [];

    /// <summary>The actions that went to the room: "move a1 b1", "SunBolt01 c3", or the one after the other.</summary>
    public string Actions => string.Join(", ", Match.Sent.Select(command => command switch
    {
        MoveCommandDto move => $"move {Match.Write(move.path!)}",
        MoveAndCastCommandDto both => $"move {Match.Write(both.path!)} and {Cast(both.spellId, both.targets)}",
        CastSpellCommandDto cast => Cast(cast.spellId, cast.targets),
        EndTurnCommandDto => "end turn",
        ForfeitGameDto => "forfeit",
        _ => null,
    }).OfType<string>());

    /// <summary>The markers on tiles and the arrow: "FX_SelectedTile c3, arrow".</summary>
    public string Marks => string.Join(", ", Match.Game.Platform.Scenes.FindAll<VfxObject>()
        .Where(static effect => effect.Object.Name.EndsWith("SelectedTile", StringComparison.Ordinal))
        .Select(effect => $"{effect.Object.Name} {Match.NameOf(Match.Grid.WorldToIndex(effect.Transform.Position))}")
        .Concat(Match.Game.Platform.Scenes.FindAll<GridPathVisual>().Select(static _ => "arrow")));

    /// <summary>The tile to which the arrow points.</summary>
    public string ArrowHead => Match.NameOf(Match.Grid.WorldToIndex(Match.Game.Platform.Scenes.FindAll<GridPathVisual>().Single().Object.Children[^1].Transform.Position));

    /// <summary>The tiles of the units that are framed as those who can be hit, sorted.</summary>
    public string Targets => string.Join(' ', Match.Game.Platform.Scenes.FindAll<VfxObject>()
        .Where(static effect => effect.Object.Name == "FX_Target")
        .Select(effect => Match.NameOf(Match.Grid.WorldToIndex(effect.Transform.Position)))
        .Order());

    public bool IsBoardClear => Marks.Length == 0 && !Match.Game.Platform.Scenes.FindAll<GridZoneHighlight>().Any();

    public static TheoryData<bool> BothSides => [false, true];

    /// <summary>The name under which the match knows a piece.</summary>
    public string this[string name] => (name.StartsWith("foe", StringComparison.Ordinal) == isRight ? "our " : "their ") + name;

    public Seat Hero(string at, string hero = "Vorira", string[]? abilities = null, string[]? cards = null, string[]? hirelings = null)
    {
        Match.Hero(this["hero"], at, hero, abilities: abilities, cards: cards, hirelings: hirelings);
        return this;
    }

    /// <summary>Unless told otherwise one that guards nothing.</summary>
    public Seat Unit(string name, string at, string kind = "SherpaBee")
    {
        Match.Hireling(this[name], at, kind);
        return this;
    }

    /// <summary>Leads to the player's first turn, which opens with the hero selected.</summary>
    public Seat Begin(bool isOneTap = false)
    {
        Match.Begin();
        GameEngine.Module<ISettingModule>().TileConfirmationSetting = !isOneTap;
        Match.NextTurn(isRight ? 1 : 0).Sent.Clear();
        Match.Module<ISpellModule>().SpellCast.AddListener((spell, _) => casts.Add(spell));
        Hud.View = this;
        return this;
    }

    /// <summary>Real clicks on the middles of these tiles, or on whoever stands there.</summary>
    public Seat Tap(string tiles)
    {
        Array.ForEach(tiles.Split(' ', StringSplitOptions.RemoveEmptyEntries), tile => Match.Click(tile));
        return this;
    }

    public Seat Press(Action<HudEventListener> button)
    {
        button(Hud);
        return this;
    }

    public Seat PressKey(Key key)
    {
        Match.Do(new KeyPressed(key), new KeyReleased(key));
        return this;
    }

    public void Point(string tile) => Match.Do(new PointerMoved(Match.OnScreen(tile)));

    /// <summary>Until a single tap has confirmed itself, all has played out and the turn asks for the next action.</summary>
    public Seat Wait()
    {
        Match.Game.Run(seconds: Match.Module<IInputModule>().TimeSelectionTimer + 0.1);
        Match.Settle().Game.Run(seconds: 0.3);
        return this;
    }

    /// <summary>The tiles of the zones of one kind, sorted.</summary>
    public string Zone(EGridHighlightType type) => string.Join(' ', Match.Game.Platform.Scenes.FindAll<GridZoneHighlight>()
        .Where(zone => zone.MeshFilter.Texture == $"board/{type}")
        .SelectMany(static zone => zone.MeshFilter.Mesh!.Vertices.Chunk(6))
        .Select(square => Match.NameOf(Match.Grid.WorldToIndex(square.Aggregate(Vector3.Add) / square.Length)))
        .Distinct()
        .Order());

    public void Dispose() => Match.Dispose();

    void IHudFeedback.ResetSelection() => HudCalls.Add("reset");

    void IHudFeedback.CastSpell(SpellId spellId) => HudCalls.Add("cast");

    void IHudFeedback.SelectedEntityState(EntityId entityId, bool isSelected)
    {
    }

    private string Cast(SpellId spell, int[]? tiles) => $"{casts.Find(cast => cast == spell).Name} {Match.Write(new TilePath(tiles ?? []))}";
}
