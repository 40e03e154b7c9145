using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;

namespace Fennow.Engine.Tests.Localisation;

public class TextsTests
{
    private readonly TextSource source = new()
    {
        ["texts/en/generic.json"] = """{ "Generic/cancel": "Cancel" }""",
        ["texts/en/shop.json"] = """{ "Shop": { "title": "Shop", "buy": "Buy {[number]} for {[price]}" } }""",
        ["texts/de/shop.json"] = """{ "Shop/title": "Laden", "Shop/buy": "{[number]} kaufen" }""",
    };

    [Fact]
    public void A_text_follows_the_language_and_what_is_missing_shows_itself()
    {
        var platform = new Platform(new ManualClock(), new Device { SystemLanguage = "de" });
        platform.Assets.Add(source);
        var changes = 0;
        platform.Texts.LanguageChanged += () => changes++;

        Assert.Equal(("Laden", "Cancel", "Shop/none"), (platform.Texts["Shop/title"], platform.Texts["Generic/cancel"], platform.Texts["Shop/none"]));
        platform.Texts.Language = "en";
        platform.Texts.Language = "xx";

        Assert.Equal(("Shop", "en", 1), (platform.Texts["Shop/title"], platform.Texts.Language, changes));
        Assert.Equal("Buy 3 for {[price]}", platform.Texts.Get("Shop/buy", ("number", 3), ("other", 1)));
    }

    [Theory]
    [InlineData("en", "1,500.5 and 20%", "Buy 12,000 for 5")]
    [InlineData("fr", "1\u00A0500,5 and 20\u00A0%", "Buy 12\u00A0000 for 5")]
    [InlineData("de", "1.500,5 and 20\u00A0%", "12.000 kaufen")]
    [InlineData("es", "1.500,5 and 20\u00A0%", "Buy 12.000 for 5")]
    public void Numbers_and_percentages_are_written_as_the_language_does(string language, string written, string term)
    {
        var platform = new Platform(new ManualClock(), new Device { SystemLanguage = language });
        platform.Assets.Add(source);

        Assert.Equal(written, string.Create(platform.Texts.Numbers, $"{1500.5:n1} and {0.2:0%}"));
        Assert.Equal(term, platform.Texts.Get("Shop/buy", ("number", 12_000), ("price", "5")));
    }

    [Theory]
    [InlineData("en", "ægis África Ana bob Émile Emily Ñandú Nñ Nuria Öl Zoe Ωmega")]
    [InlineData("es", "ægis África Ana bob Émile Emily Nñ Nuria Ñandú Öl Zoe Ωmega")]
    [InlineData("fr", "cote Coté côte côté Œuf ZZ")]
    [InlineData("de", "Mueller muller Muller Müller Strasse Straße Strassen")]
    public void Names_are_sorted_as_a_dictionary_does(string language, string sorted)
    {
        var order = new Platform(new ManualClock(), new Device { SystemLanguage = language }).Texts.NameOrder;

        Assert.Equal(sorted, string.Join(' ', sorted.Split(' ').Reverse().Order(order)));
    }

    [Fact]
    public void Labels_follow_the_language_until_code_writes_into_them()
    {
        var platform = new Platform(new ManualClock());
        source["shop.xml"] = """<Screen><Text term="Shop/title"/><Button term="Shop/title" active="false"><Text name="label"/></Button><Text term="Shop/title"/></Screen>""";
        platform.Assets.Add(source);
        platform.Assets.Get<Template>("shop").Instantiate(platform);
        var labels = platform.Scenes.FindAll<Engine.UI.Text>(includeInactive: true);
        Assert.Equal(["Shop", "Shop", "Shop"], labels.Select(static label => label.Value));

        labels[2].Value = "Zora";
        platform.Texts.Language = "de";

        Assert.Equal(["Laden", "Laden", "Zora"], labels.Select(static label => label.Value));
    }

    [Fact]
    public void A_text_set_from_code_keeps_its_parameters_in_another_language_until_it_is_replaced()
    {
        var platform = new Platform(new ManualClock());
        source["shop.xml"] = """<Screen><Text/><Text active="false"/><Text/><Text/></Screen>""";
        platform.Assets.Add(source);
        platform.Assets.Get<Template>("shop").Instantiate(platform);
        var labels = platform.Scenes.FindAll<Engine.UI.Text>(includeInactive: true);
        labels.ForEach(static label => label.SetTerm("Shop/buy", ("number", 3), ("price", 20)));
        labels[1].Compose(static texts => $"{texts["Shop/title"]}!");
        labels[2].Value = "Zora";
        labels[3].Write($"{1500:n0} / {2000:n0}");
        Assert.Equal(["Buy 3 for 20", "Shop!", "Zora", "1,500 / 2,000"], labels.Select(static label => label.Value));

        platform.Texts.Language = "de";

        Assert.Equal(["3 kaufen", "Laden!", "Zora", "1.500 / 2.000"], labels.Select(static label => label.Value));
    }

    [Fact]
    public void The_check_tells_doubled_terms_missing_translations_and_other_parameters_or_numbers()
    {
        source["texts/de/welcome.json"] = """{ "Shop/title": "Markt" }""";
        source["texts/en/cards.json"] = """{ "Cards/heal": "Heals 23% within 2 tiles", "Cards/ray": "<size=125%>2</size> rays" }""";
        source["texts/de/cards.json"] = """{ "Cards/heal": "Heilt im Umkreis von 2 Feldern 18 %", "Cards/ray": "2 Strahlen" }""";

        var german = TextCheck.Run(source).Where(static finding => finding.File.StartsWith("texts/de/"));

        Assert.Equal(
            [
                "texts/de/welcome.json Shop/title: Keep one of them.",
                "texts/de/cards.json Cards/heal: Name 2 23, or change both.",
                "texts/de/generic.json Generic/cancel: Translate it.",
                "texts/de/shop.json Shop/buy: Use {[number]} {[price]}.",
            ],
            german.Select(static finding => $"{finding.File} {finding.Place}: {finding.Remedy}"));
    }
}
