/*
 * Shows every figure of the body rig, either as a labelled lineup of heroes or hirelings or placed
 * on sample boards. Show loads the scene and clicks through to a page; the component then rebuilds
 * everything through ShowPage, which clears the old figures and calls LineUp or LayBoard. The
 * current page and the board number are the only state kept between pages. Clips and the light of
 * day or night are applied through the world, so they reach whatever page is up.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Samples;

/// <summary>All heroes and hirelings with their clips, side by side and on the boards: for whoever makes a figure, a clip or a scene.</summary>
public sealed class FigureGallery : Component
{
    /// <summary>
    /// Decides both which figures are listed and which ones Play reaches, so that clips go only to
    /// figures of this rig.
    /// </summary>
    private const string UnitRig = "body";

    /// <summary>In pixels of the reference screen; the lineup's camera sees a unit of the world in 100 of them.</summary>
    private const float PixelsOfUnit = 100;

    /// <summary>
    /// The marks on a board that stand for a fixed model. A mark that is not here, not a digit and
    /// not a dot leaves its tile empty.
    /// </summary>
    private static readonly IReadOnlyDictionary<char, (string Model, Stance Stance)> things = new Dictionary<char, (string Model, Stance Stance)>
    {
        ['L'] = ("PortalAlly", Stance.Fixture),
        ['R'] = ("PortalEnemy", Stance.Fixture),
        ['h'] = ("HealthPotion", Stance.Thing),
        ['m'] = ("ManaPotion", Stance.Thing),
        ['t'] = ("TimeTalisman", Stance.Thing),
        ['b'] = ("Boots", Stance.Thing),
        ['g'] = ("SunGem", Stance.Thing),
    };

    /// <summary>
    /// Starts as the first value of the enum, so the gallery opens with the heroes.
    /// </summary>
    private FigurePage page;
    private int boardNumber;

    /// <summary>The path of a list of <see cref="SampleBoard"/>.</summary>
    public string Boards { get; set; } = "";

    public required SceneObject Lineup { get; set; }

    public required Camera LineupCamera { get; set; }

    public required SceneObject Models { get; set; }

    public required Grid Cells { get; set; }

    public required Template Cell { get; set; }

    public required Template Model { get; set; }

    public required SceneObject Board { get; set; }

    public required Camera BoardCamera { get; set; }

    public required Scenery Scenery { get; set; }

    public required SceneObject Pieces { get; set; }

    public required Template Ours { get; set; }

    public required Template Theirs { get; set; }

    public required SceneObject NextBoard { get; set; }

    /// <param name="clicked">The names of the controls that lead on from the first page.</param>
    public static IEnumerator Show(Platform platform, params string[] clicked)
    {
        platform.Scenes.Load("screens/samples/figures/Figures");
        var show = platform.Scenes.FindAll<FigureGallery>().Single();
        // Lets a frame pass between loading the scene and the first click.
        yield return null;
        // The lookup is lazy: each name is searched only after the click before it, so a control
        // that appears through one click can be the next. Names that are not found are skipped.
        foreach (var control in clicked.Select(show.Object.Find).OfType<SceneObject>())
        {
            platform.Interface.Pointer.Click(control);
        }

        // Holds the sample back until no scenery is still changing its light.
        while (platform.Scenes.FindAll<Scenery>().Exists(static scenery => scenery.IsLightChanging))
        {
            yield return null;
        }
    }

    public void ShowPage(FigurePage next)
    {
        page = next;
        // The children are copied into an array first, because destroying them changes the
        // collections being read. They go at once, since the new page is built and arranged within
        // this same call.
        Array.ForEach([.. Models.Children, .. Cells.Object.Children, .. Pieces.Children], static shown => shown.DestroyNow());
        Lineup.SetActive(page != FigurePage.Board);
        Board.SetActive(page == FigurePage.Board);
        NextBoard.SetActive(page == FigurePage.Board);
        if (page == FigurePage.Board)
        {
            LayBoard();
        }
        else
        {
            LineUp(UnitsOf(page));
        }
    }

    public void ShowNextBoard()
    {
        // Grows without end; LayBoard takes the remainder. With three boards the numbers 0, 1, 2,
        // 3 show the first, second, third and first again.
        boardNumber++;
        ShowPage(FigurePage.Board);
    }

    public void SetNight(bool isNight) => Platform.World.Globals.SetFloat(Scenery.DayNight, isNight ? 1 : 0);

    public void Play(string clip)
    {
        foreach (var figure in Platform.World.Renderers.OfType<Figure>().Where(static figure => figure.Shown?.Rig == UnitRig))
        {
            figure.Play(clip);
        }
    }

    protected override void OnStart() => ShowPage(page);

    /// <summary>The ids of skins begin with a small letter, those of hirelings with a capital.</summary>
    private List<string> UnitsOf(FigurePage kind) =>
    [
        .. Platform.World.Figures.Ids.Where(id => char.IsLower(id[0]) == (kind == FigurePage.Heroes))
            .Select(Platform.World.Figures.Find)
            .OfType<FigureModel>()
            .Where(static model => model.Rig == UnitRig)
            .Select(static model => model.Id),
    ];

    private void LineUp(List<string> ids)
    {
        const float CellHeight = 2;
        var room = Cells.Area.Rect.Size;
        // Picks the columns so that cells come out nearly square. For 20 figures in 1600 by 900,
        // the root of 35.6 gives 6 columns and 4 rows, with cells of about 267 by 225.
        Cells.Columns = (int)MathF.Ceiling(MathF.Sqrt(ids.Count * room.X / room.Y));
        Cells.CellSize = room / new Vector2(Cells.Columns, MathF.Ceiling((float)ids.Count / Cells.Columns));
        var labels = ids.ConvertAll(_ => Cell.Instantiate(Platform, Cells.Object).GetInChildren<Text>());
        labels.Zip(ids).ToList().ForEach(static pair => pair.First?.Value = pair.Second);
        // The labels need their final places before their bounds are read below.
        Platform.Interface.Arrange();
        foreach (var (label, id) in labels.OfType<Text>().Zip(ids))
        {
            // Half a label's height beyond the label's far edge, so the figure stands clear of its
            // name.
            var feet = new Vector2(label.Area.Bounds.Center.X, label.Area.Bounds.Max.Y + (label.Area.Bounds.Size.Y / 2));
            var figure = Model.Instantiate<Figure>(Platform, Models);
            figure.Model = id;
            figure.Transform.Position = LineupCamera.ScreenToRay(feet).At(20);
            // Makes a model two units high fill its cell: a cell 225 pixels high gives a scale of
            // 1.125.
            figure.Transform.LocalScale = new Vector3(Cells.CellSize.Y / PixelsOfUnit / CellHeight);
        }
    }

    private void LayBoard()
    {
        var boards = Platform.Assets.Get<SampleBoard[]>(Boards);
        var board = boards[boardNumber % boards.Length];
        (Scenery.Scene, Scenery.Rows) = (board.Scene, board.Rows);
        // The first row sets the width, so every row of a board must be at least as long.
        var (columns, rows) = (Scenery.Rows[0].Length, Scenery.Rows.Length);
        BoardCamera.Transform.Position = new Vector3(columns / 2f, 0, rows / 2f) + BoardFraming.Of(Platform).Frame(BoardCamera, new Vector2(columns, rows)).Offset;

        // Seeded with the board number, so the same number gives the same figures each time it is
        // laid.
        var (heroes, hirelings, random) = (UnitsOf(FigurePage.Heroes), UnitsOf(FigurePage.Hirelings), new Random(boardNumber));
        for (var tile = 0; tile < columns * rows; tile++)
        {
            var (column, row) = (tile % columns, tile / columns);
            // Rows are written from the far side, so tile 0 is the left end of the last string. On
            // 9 columns, tile 20 is column 2 of the third string from the end.
            var mark = Scenery.Rows[^(row + 1)][column];
            // Every digit is a unit, and a dot becomes one in about one case out of six.
            var isUnit = char.IsDigit(mark) || (mark == '.' && random.Next(6) == 0);
            if (isUnit || things.ContainsKey(mark))
            {
                // Columns left of the middle are ours. With 9 columns that is 0 to 3, and the
                // middle column goes to the other side.
                var figure = (column < columns / 2 ? Ours : Theirs).Instantiate<Figure>(Platform, Pieces);
                // Dots take hirelings and digits take heroes. The value of the digit does not
                // matter, as the hero is drawn at random.
                var units = mark == '.' ? hirelings : heroes;
                (figure.Model, figure.Stance) = isUnit ? (units[random.Next(units.Count)], Stance.Unit) : things[mark];
                (figure.Base, figure.OutlineColor) = isUnit ? (figure.Base, figure.OutlineColor) : ("", Color.Clear);
                figure.Transform.Position = new Vector3(column + 0.5f, 0, row + 0.5f);
            }
        }
    }

    /// <summary>A map to show a scene with. Digits are heroes; small letters, L and R are things.</summary>
    private sealed record SampleBoard(string Id, string Scene, string[] Rows);
}

public enum FigurePage
{
    Heroes,
    Hirelings,
    Board,
}
