namespace Fennow.Engine;

/// <summary>Where copied text lies. This one is the game's own; the program puts the machine's in its place.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
