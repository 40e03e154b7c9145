/*
 * Lists the build steps and hands them to one Build in successive groups, where later groups work
 * from the output of earlier ones. Sounds, definitions, atlases and fonts come first, then the
 * sprite table and the joined sounds, then databases and templates, then the bundles, and last the
 * check of the content.
 */
using Fennow.ContentBuilder.Art;
using Fennow.ContentBuilder.Atlases;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Bundles;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Painting.Board;
using Fennow.ContentBuilder.Painting.Frames;
using Fennow.ContentBuilder.Painting.Hud;
using Fennow.ContentBuilder.Painting.Shop;
using Fennow.ContentBuilder.Painting.Skies;
using Fennow.ContentBuilder.Painting.Tutorial;
using Fennow.ContentBuilder.Sounds;

namespace Fennow.ContentBuilder;

/// <summary>Everything that is made out of the content folder, in its order.</summary>
public static class ContentBuild
{
    public static void Run(string content, string output, TextWriter log)
    {
        var art = new ArtFolder(content);
        // A fault in the icon list throws a ContentException here, before any step has run.
        var icons = ContentFile.Read<IconList>(art.IconsFile);
        var build = new Build(output, log);

        // Kept apart from the other steps because the sprite table needs their names. The emblem
        // and the fonts run in the same group but are not in this list, so their names are not
        // passed on.
        BuildStep[] atlases =
        [
            .. FigureSteps.Create(content),
            AtlasStep.Create("frames", [], () => FrameSprites.All),
            AtlasStep.Create("soft", [], () => PlainPainter.SoftRecipes),
            IconStep.Create(content, art, icons),
            .. CardSteps.Create(art),
            AreaStep.Create(content),
            .. ChestSteps.Create(art),
            .. TierSteps.Create(art),
            BannerStep.Create(art),
            AtlasStep.Create("board", [], () => BoardSprites.All),
            AtlasStep.Create("tutorial", [], () => PointerPainter.Recipes),
            AtlasStep.Create("hud", [art.IconSetFile], () => [.. HudPainter.Recipes(art.IconSet), .. EmotePainter.Recipes(art.IconSet)]),
            AtlasStep.Create("shop", [], () => [.. OfferPainter.Recipes, .. GoldPackPainter.Recipes]),
            AtlasStep.Create("skies", [], () => SkyPainter.Recipes),
            CampaignStep.Create(content, art),
            TitleStep.Create(art),
        ];
        // The same steps are run in the first group and joined in the second.
        var sounds = SoundSteps.Create(content);
        build.Run([.. sounds, DefinitionStep.Create(content), .. atlases, TitleStep.CreateEmblem(), FontStep.Create(art)]);
        build.Run([SpriteTableStep.Create(output, art, icons, atlases.Select(step => step.Name)), SoundSteps.Join(output, sounds)]);
        build.Run([TextureDatabaseStep.Create(output), FigureTemplateStep.Create(content), LandStep.Create(content), EffectPage.Create(content), VfxDatabaseStep.Create(content)]);
        BundleSteps.Run(build, output, BundlePlan.Of(content, output));

        // A fault in one screen must not keep anybody from playing: the tests are what insists on its mending.
        build.Run([CheckStep.Create(content, output)]);
        // The findings are taken from the output and only written to the log; they are not thrown
        // as those of the icon list are.
        log.Write(CheckStep.Findings(output));
    }
}
