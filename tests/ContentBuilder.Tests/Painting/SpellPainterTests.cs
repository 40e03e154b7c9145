/*
 * Paints the spell cards and compares them pixel by pixel, so that players can tell them apart
 * when they are small, and checks that a faulty emblem in the recipes is told. PaintSheet serves
 * the first test: it paints the cards one by one, returns their pixels and saves a contact sheet
 * below artifacts/pictures, where the next run overwrites it. The second test works on a changed
 * copy of the recipes in a temporary folder.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Drawing;
using Fennow.ContentBuilder.Painting;
using Fennow.Game.Core;
using SkiaSharp;

namespace Fennow.ContentBuilder.Tests.Painting;

public sealed class SpellPainterTests
{
    /// <summary>Leaves a sheet of them at that size, and one at the size of a large card.</summary>
    [Fact]
    public void No_two_spells_look_alike_at_sixty_pixels()
    {
        var cards = CardSteps.Spells(new ArtFolder(Installation.AuthoredContent)).ToList();
        PaintSheet(cards, width: 160, "spell-cards");

        var small = PaintSheet(cards, width: 60, "spell-cards-small");

        // Taking only the cards before the current one meets each pair once and none with itself.
        // A pair is alike if less than 15 percent of its pixels differ: 149 of 1000 are too few.
        var alike =
            from one in Enumerable.Range(0, cards.Count)
            from other in Enumerable.Range(0, one)
            let changed = small[one].Zip(small[other], Differ).Count(static differs => differs) / (float)small[one].Length
            where changed < 0.15f
            select $"{cards[one].Name} and {cards[other].Name} differ in {changed:P0} of their pixels.";
        Assert.Empty(alike);

        // The differences of red, green and blue are added up. A shift of 40 in each gives 120 and
        // still counts as equal; alpha is left out.
        static bool Differ(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) > 120;
    }

    [Theory]
    [InlineData("\"paint\": \"ruby\"", "\"paint\": \"rubi\"", "There is no paint \"rubi\". Write \"ruby\".")]
    [InlineData("{ \"icon\": \"meeple\"", "{ \"icon\": \"nobody\"", "The icon set has no \"nobody\".")]
    public void A_faulty_emblem_is_told(string right, string wrong, string told)
    {
        var folder = Directory.CreateTempSubdirectory("fennow-test-");
        var (authored, art) = (Path.Combine(Installation.AuthoredContent, "art"), folder.CreateSubdirectory("art").FullName);
        // The recipes need the icon set from here, and a link saves copying it.
        var packages = Directory.CreateSymbolicLink(Path.Combine(art, "node_modules"), Path.Combine(authored, "node_modules"));
        // If the text to replace is no longer in the recipes, the copy stays correct, no exception
        // comes and the type check below fails.
        File.WriteAllText(Path.Combine(art, "cards.json"), File.ReadAllText(Path.Combine(authored, "cards.json")).Replace(right, wrong, StringComparison.Ordinal));

        // The exception is kept, so that the folder is removed before anything is asserted. Nobody
        // goes through the result, so the fault has to come out of the call itself.
        var error = Record.Exception(() => CardSteps.Spells(new ArtFolder(folder.FullName)));
        // The link goes first, which leaves only the folder's own files to the recursive deletion.
        packages.Delete();
        folder.Delete(recursive: true);

        Assert.Contains(told, Assert.IsType<ContentException>(error).Message, StringComparison.Ordinal);
    }

    /// <returns>The pixels of each card.</returns>
    private static List<SKColor[]> PaintSheet(List<SpriteRecipe> cards, int width, string name)
    {
        const int Columns = 10;
        // The first card sets scale and height for the whole sheet, so the list must not be empty
        // and the cards should share one size.
        var scale = width / cards[0].Width;
        var info = new SKImageInfo(width, (int)(cards[0].Height * scale));
        // Rows are rounded up: 23 cards need (23 + 9) / 10 = 3.
        using var sheet = new SKBitmap(info.WithSize(Columns * info.Width, (cards.Count + Columns - 1) / Columns * info.Height));
        using var onSheet = new SKCanvas(sheet);
        onSheet.Clear(SKColors.Black);
        List<SKColor[]> pixels = [];
        foreach (var (number, card) in cards.Index())
        {
            using var bitmap = new SKBitmap(info);
            using var target = new SKCanvas(bitmap);
            var canvas = new Canvas(target);
            // Parts that the recipe leaves open stay transparent in the compared pixels; on the
            // sheet they show its black ground.
            target.Clear();
            canvas.Moved(0, 0, scale, () => card.Paint(canvas, new Box(0, 0, card.Width, card.Height)));
            using var image = SKImage.FromBitmap(bitmap);
            // Card 23, counted from 0, goes to column 3 of row 2.
            onSheet.DrawImage(image, number % Columns * info.Width, number / Columns * info.Height, SKSamplingOptions.Default);
            pixels.Add(bitmap.Pixels);
        }

        var folder = Directory.CreateDirectory(Path.Combine(Installation.Root, "artifacts", "pictures"));
        using var file = File.Create(Path.Combine(folder.FullName, name + ".png"));
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        return pixels;
    }
}
