namespace Fennow.Engine.UI;

/// <summary>Told when all places and sizes are settled, just before the frame. What it changes is arranged as well.</summary>
internal interface IArranged
{
    void OnArranged();
}
