namespace Fennow.Engine.UI;

/// <summary>What lies below its object shows, and takes the pointer, only inside its upright rectangle.</summary>
public sealed class RectMask : InterfaceComponent;
