using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Matches;

/// <summary>How a <see cref="PracticeMatch"/> begins.</summary>
/// <param name="Deck">In the order in which it is drawn.</param>
/// <param name="DayStep">The first half of <see cref="LocalRoom.DayLength"/> is day.</param>
public sealed record PracticeSetup(MapId Map, PracticeSetup.Side Ours, PracticeSetup.Side Theirs, IReadOnlyList<SpellId> Deck, int Mana, int DayStep)
{
    public const int HandSize = 4;

    public static PracticeSetup Shipped => GameEngine.Platform.Assets.Get<PracticeSetup>("board/sample/Practice");

    /// <param name="Abilities">Their numbers among those of the hero.</param>
    /// <param name="Hirelings">The summonses. The first hireling is on the board already.</param>
    public sealed record Side(
        string Name, string Clan, EntityDefinitionId Hero, int Level, IReadOnlyList<int> Abilities, IReadOnlyList<SpellId> Hirelings, Point Start, Point HirelingStart);
}
