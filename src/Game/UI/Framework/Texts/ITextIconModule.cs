namespace Fennow.Game.UI.Framework.Texts;

/// <summary>Turns the tags that writers put into texts into sprites and coloured words.</summary>
public interface ITextIconModule
{
    TextIconModuleConfig Config { get; }

    /// <summary>The markup that shows an icon such as "{SoftCurrency}"; empty for an unknown tag.</summary>
    string GetIcon(string tag);

    /// <summary>Unknown tags stay as they are.</summary>
    string IconizeAndColorize(string text, bool boldColorizeText);
}
