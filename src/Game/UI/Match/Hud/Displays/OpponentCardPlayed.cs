using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>
/// Shows the card that the opponent's hero has just played, and what it does, until it has been read or the player presses
/// anything. Of a secret it shows the back.
/// </summary>
public sealed class OpponentCardPlayed : Component, IUpdated
{
    private const string Unknown = "?";

    private static readonly SoundId sound = new("hud_Feedback_EnemyCardUsed");

    /// <summary>The cards that the player has seen in this match; an invalid one for the back, which tells no secrets apart.</summary>
    private readonly HashSet<SpellId> known = [];

    /// <summary>The animator's state with which the card has been read; none for a summons, which is read while the hireling arrives.</summary>
    private string? readState;

    public required Animator Animator { get; set; }

    public required CardWidget Card { get; set; }

    public required Text NameTxt { get; set; }

    public required Text DescriptionTxt { get; set; }

    [SpriteName]
    public TextureId HiddenSpellGraphic { get; set; }

    /// <summary>For as long as it takes to read the card, or only to recognise it when it was played before.</summary>
    public bool IsUnread => readState is not null && Animator.IsOnWayTo(readState);

    public void Update()
    {
        if (GamePlayEngine.Module<IInputModule>().AnyInputDown)
        {
            Animator.SetTrigger("Press");
        }
    }

    public void OnSpellCast(SpellId spellId, EntityId casterId)
    {
        var caster = GamePlayEngine.Module<IEntityModule>().GetEntity(casterId);
        if (caster.Type != EEntityType.Hero || caster.OwnerId != GamePlayEngine.Module<IPlayerModule>().RemotePlayerId)
        {
            return;
        }

        var card = new MatchCard(spellId);
        if (card.Spell.SpellType is not (ESpellType.Card or ESpellType.Minion))
        {
            return;
        }

        if (card.IsSecret)
        {
            ShowBack(card.VisualData(casterId));
        }
        else
        {
            Card.Show(card.VisualData(casterId));
            (NameTxt.Term, DescriptionTxt.Term) = (card.Definition.CardName, card.Definition.CardDesc);
        }

        var isNew = known.Add(card.IsSecret ? SpellId.Invalid : spellId);
        readState = card.Spell.SpellType == ESpellType.Minion ? null : isNew ? "Read" : "Reading";
        Animator.SetTrigger("Show");
        InterfaceSounds.Play(sound);
    }

    /// <summary>Makes room for the banner of the next turn.</summary>
    public void Dismiss() => Animator.SetTrigger("Dismiss");

    private void ShowBack(CardVisualData front)
    {
        var rarity = GameEngine.Module<IUIModule>().VisualConfig.GetRarityEntry(ERarity.Undetermined);
        Card.Show(front with { CardTextureId = HiddenSpellGraphic, RarityVisual = rarity });
        Card.CardImage.Get<Image>()?.Shift = ColorShift.None;
        Card.ManaTxt.Value = Unknown;
        UILevelText.SetLevelText(Card.LevelTxt, Unknown, isLevelMax: false, rarity?.TextColor ?? Color.White);
        (NameTxt.Term, DescriptionTxt.Term) = ("Screens/HudScreen/txtHiddenCard", "Screens/HudScreen/txtHiddenCardLine");
    }
}
