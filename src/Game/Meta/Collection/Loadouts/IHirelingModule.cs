using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <summary>The two hirelings that the player takes along. The presets fill it.</summary>
public interface IHirelingModule : IBaseModule
{
    IReadOnlyList<CardDefinition> GetEquippedHireling { get; }

    /// <param name="index">0 or 1.</param>
    void EquipHireling(int index, CardDefinition id);
}
