using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Content;

/// <summary>A component without behaviour, which lets a template that still names it load. The field marks it for removal.</summary>
public class FakeBaseScript : Component
{
    public string UseFennowUtilToRemoveMeInBatchFromGo { get; set; } = "";
}

public sealed class FakeBoardSunFlare : FakeBaseScript;

public sealed class FakeBoardTrap : FakeBaseScript;

public sealed class FakeDudiZodarIceTrap : FakeBaseScript;

public sealed class FakeMetadata : FakeBaseScript;

public sealed class FakeVeredaroGasCloud : FakeBaseScript;

public sealed class FakePoolableObject : FakeBaseScript;

public sealed class FakePortalAnimationEvents : FakeBaseScript;

public sealed class FakeSkunkRevengeGasCloud : FakeBaseScript;

public sealed class FakeGameEngine : Component
{
    public GameEngine? Engine { get; set; }
}
