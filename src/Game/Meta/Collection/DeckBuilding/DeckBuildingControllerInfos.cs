using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

// Not built yet: the screens that take these. The hub and its bar already open them where the game has them.

/// <summary>The time of day by which the heroes are shown first.</summary>
public sealed record DeckBuildingHeroScreenControllerInfo(EClockCycle ClockCycle = EClockCycle.Day) : IScreenControllerInfo;

/// <summary>The hero to tell of, and the level of its numbers.</summary>
public sealed record DeckBuildingHeroLorePromptControllerInfo(HeroId HeroId, int HeroLevel) : IScreenControllerInfo;

/// <summary>The spell to show in full.</summary>
public sealed record DeckBuildingSpellDetailsPromptControllerInfo(CardDefinition Spell) : IScreenControllerInfo;

/// <summary>The hireling to show in full.</summary>
public sealed record DeckBuildingHirelingDetailsPromptControllerInfo(CardDefinition Hireling) : IScreenControllerInfo;

/// <summary>The ability to show in full.</summary>
public sealed record DeckBuildingAbilityDetailsPromptControllerInfo(AbilityDefinition Ability) : IScreenControllerInfo;
