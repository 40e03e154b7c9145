namespace Fennow.Toolkit.Texts;

/// <summary>The place for what fonts may need one day. The texts of the game need nothing beyond <see cref="Engine.UI.Font"/>.</summary>
public static class FontUtility;
