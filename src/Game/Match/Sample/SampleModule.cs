using System.Collections;

namespace Fennow.Game.Match.Sample;

/// <summary>A module of the <see cref="SampleMatch"/>: it has nothing to load.</summary>
internal abstract class SampleModule<TInterface> : BaseGameplayModule
{
    public override string Id => typeof(TInterface).Name;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
