/*
 * Rewrites the tags in a text into markup by plain search, following two lists from the module's
 * config. Icons are replaced first and colour pairs after them, each in list order, so a later
 * entry also sees what an earlier one put in. Until the config has loaded both lists are empty and
 * a text comes back unchanged.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Texts;

/// <inheritdoc cref="ITextIconModule"/>
public sealed class TextIconModule(AssetPath moduleConfigPath) : BaseModule(moduleConfigPath), ITextIconModule
{
    public override string Id => nameof(ITextIconModule);

    public override long InitTimeout => -1;

    public TextIconModuleConfig Config { get; private set; } = new();

    public string GetIcon(string tag) => Config.TextIcons.FirstOrDefault(icon => icon.Tag == tag) is { } found ? MarkupOf(found) : "";

    public string IconizeAndColorize(string text, bool boldColorizeText)
    {
        foreach (var icon in Config.TextIcons)
        {
            text = text.Replace(icon.Tag, MarkupOf(icon), StringComparison.Ordinal);
        }

        var (bold, boldEnd) = boldColorizeText ? ("<b>", "</b>") : ("", "");
        foreach (var color in Config.TextColors)
        {
            // The end tag is looked for only where the begin tag occurs. With the colour "#FFD05B"
            // and bold, the words end up between <b><color=#FFD05B> and </color></b>.
            if (text.Contains(color.BeginTag, StringComparison.Ordinal))
            {
                text = text
                    .Replace(color.BeginTag, $"{bold}<color={color.Color}>", StringComparison.Ordinal)
                    .Replace(color.EndTag, $"</color>{boldEnd}", StringComparison.Ordinal);
            }
        }

        return text;
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<TextIconModuleConfig>(config => Config = config);

    private static string MarkupOf(TextIcon icon) => $"<sprite name=\"{icon.SpriteName}\">";
}
