using System.Globalization;
using System.Text.Json;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Localisation;

/// <summary>
/// What the player reads, by term, in the chosen language. The folder <c>texts/en/</c> holds the English ones, a file
/// for each subject, and so on. A file's groups and names make the term: <c>{ "Screens/Shop": { "title": "Shop" } }</c>.
/// </summary>
public sealed class Texts
{
    public const string Folder = "texts/";

    /// <summary>The first one stands in for what another language lacks.</summary>
    public static readonly IReadOnlyList<string> Languages = [.. Locale.All.Select(static locale => locale.Code)];

    private readonly AssetStore assets;
    private readonly Log log;
    private Dictionary<string, string> texts = [];
    private Locale locale;

    public Texts(AssetStore assets, Log log, string language)
    {
        this.assets = assets;
        this.log = log;
        locale = Find(language) ?? Locale.All[0];
        assets.SourceAdded += source => Read(source, [Languages[0], Language]);
    }

    /// <summary>Whoever shows a text asks for it again.</summary>
    public event Action? LanguageChanged;

    /// <summary>Two letters; a language that there is not leaves the old one.</summary>
    public string Language
    {
        get => locale.Code;
        set
        {
            if (Language == value || Find(value) is not { } found)
            {
                return;
            }

            locale = found;
            texts = [];
            foreach (var source in assets.Sources)
            {
                Read(source, [Languages[0], Language]);
            }

            LanguageChanged?.Invoke();
        }
    }

    /// <summary>How numbers and percentages are written: <c>string.Create(texts.Numbers, $"{gold:n0}")</c>.</summary>
    public NumberFormatInfo Numbers => locale.Numbers;

    /// <summary>Sorts names as the language does.</summary>
    public IComparer<string> NameOrder => locale;

    /// <summary>A missing term shows itself.</summary>
    public string this[string term] => texts.GetValueOrDefault(term, term);

    /// <summary>Puts values in place of the text's <c>{[name]}</c> parameters. Whole numbers are written as the language does.</summary>
    public string Get(string term, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        var text = this[term];
        foreach (var (name, value) in parameters)
        {
            text = text.Replace($"{{[{name}]}}", value is int or long ? string.Create(Numbers, $"{value:n0}") : $"{value}", StringComparison.Ordinal);
        }

        return text;
    }

    public bool IsEmpty => texts.Count == 0;

    /// <summary>The index of all that there is.</summary>
    public IReadOnlyCollection<string> Terms => texts.Keys;

    public bool Has(string term) => texts.ContainsKey(term);

    private static Locale? Find(string language) => Locale.All.FirstOrDefault(locale => locale.Code == language);

    internal static string FolderOf(string language) => $"{Folder}{language}/";

    /// <summary>The texts of one language in one source, each with the file that it stands in.</summary>
    internal static Dictionary<string, (string Text, string File)> Read(IContentSource source, string language, ICollection<Finding> findings)
    {
        Dictionary<string, (string Text, string File)> read = [];
        foreach (var file in source.PathsIn(FolderOf(language)).Where(static path => path.EndsWith(".json", StringComparison.Ordinal)))
        {
            ReadFile(source, file, read, findings);
        }

        return read;
    }

    private static void ReadFile(IContentSource source, string file, Dictionary<string, (string Text, string File)> read, ICollection<Finding> findings)
    {
        try
        {
            if (source.Read(file) is { } text)
            {
                using var document = JsonDocument.Parse(text, new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
                Add(document.RootElement, "", file, read, findings);
            }
        }
        catch (JsonException error)
        {
            findings.Add(new Finding(file, (int)(error.LineNumber ?? 0) + 1, "", "This is not valid JSON.", error.Message));
        }
    }

    private static void Add(JsonElement part, string term, string file, Dictionary<string, (string Text, string File)> read, ICollection<Finding> findings)
    {
        if (part.ValueKind == JsonValueKind.Object)
        {
            foreach (var inner in part.EnumerateObject())
            {
                Add(inner.Value, term.Length == 0 ? inner.Name : $"{term}/{inner.Name}", file, read, findings);
            }
        }
        else if (part.ValueKind != JsonValueKind.String)
        {
            findings.Add(new Finding(file, 1, term, "This is no text.", "Write it in quotes."));
        }
        else if (!read.TryAdd(term, (part.GetString()!, file)))
        {
            findings.Add(new Finding(file, 1, term, $"This term is already given in {read[term].File}.", "Keep one of them."));
        }
    }

    private void Read(IContentSource source, IEnumerable<string> languages)
    {
        List<Finding> findings = [];
        foreach (var (term, (text, _)) in languages.Distinct().SelectMany(language => Read(source, language, findings)))
        {
            texts[term] = text;
        }

        findings.ForEach(finding => log.Error(finding.ToString()));
    }
}
