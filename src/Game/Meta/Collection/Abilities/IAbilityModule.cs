using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Abilities;

/// <summary>The abilities that the player's heroes have learned. An ability's number is the order of its definition.</summary>
public interface IAbilityModule : IBaseModule
{
    bool IsOwned(HeroId heroId, int ability);

    PurchaseAbilityProcess PurchaseAbility(HeroId heroId, int ability);

    /// <summary>Replaces all that the hero knows.</summary>
    void UpdateAbilitiesForHero(HeroId heroId, int[] abilities);

    /// <summary>The price of the next ability goes by it.</summary>
    int AbilityCountForHero(HeroId heroId);

    FrameTask GetAbilities();
}
