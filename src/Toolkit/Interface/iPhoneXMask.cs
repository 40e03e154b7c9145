using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Interface;

/// <summary>Marks an author's image of a notched phone over a layout; the running game never shows it.</summary>
public sealed class iPhoneXMask : Component
{
    protected override void OnCreated() => Object.Destroy();
}
