/*
 * Holds two checks against a small platform that has only the built-in content: TermCheck looks
 * for text terms in code, ScreenCheck looks through the screen managers' configurations. The first
 * test passes code as a string. The second writes faulty configurations into a temporary folder,
 * which Dispose deletes, and adds it to the platform.
 */
using Fennow.ContentBuilder.Checks;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Game.StartUp;

namespace Fennow.ContentBuilder.Tests.Checks;

public sealed class ScreenContentTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fennow-screens-");
    private readonly Platform platform = new(new ManualClock());

    public ScreenContentTests() => BuiltIn.AddTo(platform);

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>
    /// Where code puts a term together, only its fixed beginning can be compared:
    /// General/Boot/error_ begins existing terms and passes, General/Boots/ begins none and is
    /// told. The path screens/Shop is no term and is passed over.
    /// </summary>
    [Theory]
    [InlineData("""texts["General/Boot/retry"]""", null)]
    [InlineData("""Show("General/Boot/retyr")""", "General/Boot/retyr")]
    [InlineData("""Platform.Texts.Get("Genral/Boot/retry", name)""", "Genral/Boot/retry")]
    [InlineData("""$"General/Boot/error_{kind}" + "General/Boot/error_" + kind""", null)]
    [InlineData("""texts[$"General/Boots/{kind}"]""", "General/Boots/")]
    [InlineData("""Assets.Get("screens/Shop")""", null)]
    public void Code_may_only_name_terms_that_exist(string code, string? missing)
    {
        var findings = TermCheck.Run(platform, [("Shop.cs", "\n" + code)]);

        Assert.Equal(missing is null ? [] : [(2, missing)], findings.Select(static finding => (finding.Line, finding.Place)));
    }

    [Fact]
    public void What_is_wrong_in_the_screen_managers_configurations_is_told()
    {
        folder.CreateSubdirectory("config");
        File.WriteAllText(Path.Combine(folder.FullName, ScreenCheck.ScreensFile), """{ "screenFolder": "screens/" }""");
        // Both subjects get the same ShopScreen, which makes it a duplicate.
        foreach (var subject in new[] { "screens/shop", "screens/offers" })
        {
            File.WriteAllText(Path.Combine(folder.CreateSubdirectory(subject).FullName, "screens.json"), """
                { "ShopScreen": { "defaultVariant": "screens/Shop", "defaultControllerType": "UButton", "auxiliaryScreens": ["NavigationAuxiliary"] } }
                """);
        }

        File.WriteAllText(Path.Combine(folder.FullName, ScreenCheck.VisualsFile), """
            { "clockVisualEntries": [{ "clockCycle": "Day" }, { "clockCycle": "Day" }] }
            """);
        platform.Assets.Add(new FolderSource(folder.FullName));

        // Faults found in both subjects read alike and become one entry in the set.
        var told = ScreenCheck.Run(platform).Select(static finding => $"{finding.Place}: {finding.Problem}").ToHashSet();

        // Further findings are allowed, for instance about other clock cycles without an entry.
        Assert.Superset(
            new HashSet<string>
            {
                "ShopScreen: Another subject lists it too.",
                "ShopScreen: There is no screen controller UButton.",
                "ShopScreen: There is no view at screens/Shop.",
                "ShopScreen: Its auxiliary screen NavigationAuxiliary is not configured.",
                "Day: It has 2 entries.",
                "Rare: It has 0 entries.",
            },
            told);
    }
}
