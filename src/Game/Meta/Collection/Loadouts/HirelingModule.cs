/*
 * Holds the two equipped hirelings in memory for PresetModule, which fills both slots when it
 * applies a preset. Until then both entries are null, and an index other than 0 or 1 throws.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.Meta.Collection.Loadouts;

/// <inheritdoc cref="IHirelingModule"/>
public sealed class HirelingModule : BaseModule, IHirelingModule
{
    private readonly CardDefinition[] currentEquipHireling = new CardDefinition[2];

    public override string Id => nameof(IHirelingModule);

    public override long InitTimeout => -1;

    public IReadOnlyList<CardDefinition> GetEquippedHireling => currentEquipHireling;

    public void EquipHireling(int index, CardDefinition id) => currentEquipHireling[index] = id;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
