using System.Collections;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Backend;

/// <summary>The base of what a test puts into the registry in a module's place; it has nothing to start.</summary>
public abstract class TestModule : BaseModule
{
    public override string Id => GetType().Name;

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
