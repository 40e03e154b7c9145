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
    public static readonly IReadOnlyList<string> Languages = ["en", "fr", "de", "es"];

    private readonly AssetStore assets;
    private readonly Log log;
    private Dictionary<string, string> texts = [];
    private string language;

    public Texts(AssetStore assets, Log log, string language)
    {
        this.assets = assets;
        this.log = log;
        this.language = Languages.Contains(language) ? language : Languages[0];
        assets.SourceAdded += source => Read(source, [Languages[0], this.language]);
    }

    /// <summary>Whoever shows a text asks for it again.</summary>
    public event Action? LanguageChanged;

    /// <summary>Two letters; a language that there is not leaves the old one.</summary>
    public string Language
    {
        get => language;
        set
        {
            if (language == value || !Languages.Contains(value))
            {
                return;
            }

            language = value;
            texts = [];
            foreach (var source in assets.Sources)
            {
                Read(source, [Languages[0], language]);
            }

            LanguageChanged?.Invoke();
        }
    }

    /// <summary>A missing term shows itself.</summary>
    public string this[string term] => texts.GetValueOrDefault(term, term);

    /// <summary>Puts values in place of the text's <c>{[name]}</c> parameters.</summary>
    public string Get(string term, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        var text = this[term];
        foreach (var (name, value) in parameters)
        {
            text = text.Replace($"{{[{name}]}}", $"{value}", StringComparison.Ordinal);
        }

        return text;
    }

    public bool IsEmpty => texts.Count == 0;

    /// <summary>The index of all that there is.</summary>
    public IReadOnlyCollection<string> Terms => texts.Keys;

    public bool Has(string term) => texts.ContainsKey(term);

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
