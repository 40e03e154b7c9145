/*
 * Turns plain properties into the visual data that a CardWidget draws, with no player's inventory
 * behind them. Show reads the properties when it is called, so a later change to one needs another
 * Show.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples;

/// <summary>A card of the <see cref="CardGallery"/>, described by its attributes in place of a player's collection.</summary>
public sealed class SampleCard : Component
{
    public required CardWidget Card { get; set; }

    [SpriteName]
    public TextureId Art { get; set; } = TextureId.Invalid;

    public ERarity Rarity { get; set; }

    public EClockCycle Cycle { get; set; }

    public int Level { get; set; }

    /// <summary>
    /// Zero or less is handed on as null, so the card gets no cost at all, not a cost of 0.
    /// </summary>
    public int Mana { get; set; }

    public int Owned { get; set; }

    public int Needed { get; set; }

    public bool IsLocked { get; set; }

    public bool IsStack { get; set; }

    public void Show(UIVisualConfig visuals)
    {
        // A Needed of 0 means no copies: the record stays null, and both flags below come out
        // false because null equals neither state.
        CardCopies? copies = Needed == 0 ? null : new CardCopies(Owned, Needed);
        var (isMaxed, isReady) = (copies?.State == ECardUpgradeState.Maxed, copies?.State == ECardUpgradeState.CanUpgrade);
        Card.Show(new CardVisualData(Art, Level, isMaxed, isReady, visuals.GetRarityEntry(Rarity), visuals.GetClockCycleEntry(Cycle))
        {
            ManaCost = Mana > 0 ? Mana : null,
            Copies = copies,
            IsLocked = IsLocked,
            IsStack = IsStack,
        });
    }
}
