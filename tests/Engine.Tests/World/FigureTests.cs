/*
 * Checks figures from their description files to what is seen: poses, clips with their marks and
 * calls, skins, mesh shapes, and the messages of WorldCheck. Most tests put a JSON text into
 * stage.Files first, because figures are looked up by name when they are built, then build the
 * figure from markup and let time pass with stage.Run. Poses are read through Point, for a named
 * place in the world, or Pose, whose first matrix is that of the root. The fixture's "Pawn" is the
 * model that most of the others derive from.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.World;
using static Fennow.Engine.Tests.World.WorldFixture;

namespace Fennow.Engine.Tests.World;

public class FigureTests
{
    private readonly WorldFixture stage = new();

    [Fact]
    public void A_figure_looks_forward_with_its_left_hand_on_its_left_and_swings_it_outwards_as_its_clip_says()
    {
        var figure = stage.Build<Figure>("""<Figure model="Pawn" position="10 0 0"><FigurePoint name="grip" point="hand"/></Figure>""");
        // An unturned figure looks along +Z, so its left is -X: the hand is 0.5 to the left, 1 up
        // and 1 ahead.
        AssertNear(new Vector3(9.5f, 1, 1), figure.Point("hand"));

        figure.Play("strike");
        stage.Run(0.5);

        // Half way through the strike the arm points straight out to the left, 1.5 from the middle
        // and no longer ahead. The object "grip" has to be carried along with the point "hand".
        AssertNear(new Vector3(8.5f, 1, 0), figure.Object.Find("grip")!.Transform.Position);
    }

    /// <summary>
    /// The viewer looks along +Z, so a turn of 180 faces them. A figure turned by 90 is truly 90
    /// away from that and shows 45 in action; at rest it shows half of that again, about 22.5.
    /// </summary>
    [Theory]
    [InlineData(180, 0)]
    [InlineData(90, 45)]
    [InlineData(-90, -45)]
    [InlineData(0, -90)]
    public void A_unit_in_action_turns_half_as_far_from_the_viewer_as_it_truly_does_and_at_rest_less(float turn, float shownToTheRight)
    {
        var figure = stage.Build<Figure>($"""<Figure model="Pawn" stance="Unit" rotation="0 {turn} 0"/>""");
        Assert.Equal(shownToTheRight / 2, Shown(), tolerance: 2);

        figure.Play("walk");
        stage.Run(0.5);
        Assert.Equal(shownToTheRight, Shown(), tolerance: 0.1);

        float Shown()
        {
            var gaze = Vector3.TransformNormal(Vector3.UnitZ, figure.Pose()[0]);
            // The angle is counted from -Z, towards the viewer, and is positive to the right.
            return float.RadiansToDegrees(MathF.Atan2(gaze.X, -gaze.Z));
        }
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(70, 44)]
    public void A_unit_leans_back_only_before_a_camera_that_looks_down_steeply(float pitch, float lean)
    {
        // The camera is built first, so that the figure finds it when its pose is asked for.
        stage.Build<Camera>($"""<Camera rotation="{pitch} 0 0"/>""");
        var figure = stage.Build<Figure>("""<Figure model="Pawn" stance="Unit"/>""");

        var up = Vector3.TransformNormal(Vector3.UnitY, figure.Pose()[0]);

        // The angle of the figure's up axis from the vertical, positive when it tips towards +Z,
        // away from the viewer.
        Assert.Equal(lean, float.RadiansToDegrees(MathF.Atan2(up.Z, up.Y)), tolerance: 1);
    }

    /// <summary>
    /// The figure is disabled, yet its marks must arrive, in order, and its animator must end in
    /// the right state. "Somersault" is expected to do the same as "Strike", and without any
    /// message.
    /// </summary>
    [Theory]
    [InlineData("Strike", "hit done", "idle")]
    [InlineData("Somersault", "hit done", "idle")]
    [InlineData("Run", "", "walk")]
    [InlineData("Death", "gone done", "death")]
    public void Clips_send_their_marks_also_when_nobody_sees_them(string trigger, string marks, string endsIn)
    {
        stage.Files["figures/Knight.json"] = """{"id": "Knight", "from": "Pawn", "clips": {"attack": "strike"}}""";
        var figure = stage.Build<Figure>("""<Figure model="Knight" isEnabled="false"/>""");
        List<string> heard = [];
        // Subscribed before the clip starts, so that no mark is missed.
        figure.Animator.Marked += heard.Add;

        figure.Play(trigger);
        stage.Run(3);

        Assert.Equal((marks, endsIn), (string.Join(' ', heard), figure.Animator.State?.Name));
        Assert.Empty(stage.Messages);
    }

    [Fact]
    public void A_clip_calls_what_stands_beside_its_figure()
    {
        stage.Files["figures/clips/pawn.json"] = """{"strike": {"length": 1, "calls": [{"at": 0.5, "method": "Hear", "text": "clang"}], "poses": [{}]}}""";
        var figure = stage.Build<Figure>("""<Figure model="Pawn"/>""");
        var ear = figure.Object.Add<Ear>();

        figure.Play("strike");
        // The call is due at 0.5: nothing may be heard at 0.4, and exactly one call at 0.6.
        stage.Run(0.4);
        Assert.Empty(ear.Heard);

        stage.Run(0.2);
        Assert.Equal(["clang"], ear.Heard);
    }

    [Fact]
    public void What_a_figure_wears_at_times_follows_its_limb_and_is_only_seen_while_its_animator_says_so()
    {
        stage.Files["figures/Ringed.json"] = """
            {"id": "Ringed", "from": "Pawn", "bones": {"ring": {"parent": "armL", "at": [0.5, 1, 1], "wornWhile": "Married"}}, "points": {"gem": {"bone": "ring", "at": [0.5, 1.2, 1]}}}
            """;
        var figure = stage.Build<Figure>("""<Figure model="Ringed" position="10 0 0"/>""");
        // While the ring is not worn, the gem lies at the bone's own place, as if the bone had
        // shrunk to nothing; once it is worn, the gem is 0.2 higher. The file's x of 0.5 becomes
        // 9.5 in the world, as x in a model file grows towards the figure's left.
        AssertNear(new Vector3(9.5f, 1, 1), figure.Point("gem"));

        figure.Animator.SetBool("Married", true);
        AssertNear(new Vector3(9.5f, 1.2f, 1), figure.Point("gem"));

        figure.Play("strike");
        stage.Run(0.5);
        AssertNear(new Vector3(8.5f, 1.2f, 0), figure.Point("gem"));
    }

    [Fact]
    public void One_clip_goes_over_into_the_next()
    {
        var figure = stage.Build<Figure>("""<Figure model="Pawn"/>""");
        stage.Run(0.1);

        figure.Play("walk");
        stage.Run(0.06);

        // Shortly after the change the hand is already above its height of 1 at rest, but still
        // under way between the two clips.
        Assert.Equal(1.5f, figure.Point("hand").Y, 0.01f);
    }

    [Fact]
    public void A_skin_recolours_and_drops_parts_of_the_figure_that_it_is_made_from()
    {
        stage.Files["figures/Bare.json"] = """{"id": "Bare", "from": "Pawn", "drop": ["stick"], "scale": 2, "colours": {"coat": "#002040*2"}}""";

        var mesh = stage.Platform.World.Figures.Find("Bare")!.MeshAt(MeshDetail.Coarse);

        // Each channel of #002040 is doubled to #004080. Only vertices in the coat's colour may
        // remain, so a stick that was not dropped would show up here.
        Assert.All(mesh.Vertices, static vertex => Assert.Equal("#004080FF", Color.FromBytes(vertex.Color).ToHex()));
        // Scaled by 2, the remaining part reaches from 1 to 3.
        Assert.Equal((1, 3), (mesh.Min.Y, mesh.Max.Y));
    }

    [Theory]
    [InlineData("""{"shape": "ball"}""")]
    [InlineData("""{"shape": "box", "at": [2, 0, 0], "turn": [10, 20, 30], "mirror": true}""")]
    [InlineData("""{"shape": "ring", "taper": 0.2}""")]
    [InlineData("""{"shape": "capsule", "size": [0.3, 1, 0.3], "to": [0, -1, 0], "bend": 40}""")]
    [InlineData("""{"shape": "cone", "taper": 0.5}""")]
    [InlineData("""{"shape": "leaf"}""")]
    [InlineData("""{"shape": "plate", "size": [1, 1, 0.1], "outline": [[0, 0], [0, 1], [0.5, 0.3], [1, 1], [1, 0]]}""")]
    [InlineData("""{"shape": "lathe", "folds": 7, "outline": [[0, 0], [0.5, 0], [0.4, 0.3], [0.2, 0.5], [0, 0.5]]}""")]
    [InlineData("""{"shape": "tube", "size": [1, 1, 0.5], "path": [[0, 0, 0, 0.2], [0.2, 0.5, 0.1, 0.3], [0.7, 0.6, 0, 0]]}""")]
    public void Every_shape_is_closed_and_shows_clockwise_triangles_to_the_outside_and_its_outline_has_no_gap(string part)
    {
        stage.Files["figures/One.json"] = $$"""{"id": "One", "parts": [{{part}}]}""";

        // Every level of detail is built and has to pass on its own.
        Assert.All(Enum.GetValues<MeshDetail>().Select(stage.Platform.World.Figures.Find("One")!.MeshAt), static mesh =>
        {
            // The sum of face times corner is six times the enclosed volume, 6 for a cube of side
            // 1, and is negative if the triangles face inwards. The face vectors of a closed
            // surface cancel out, so anything left in gap means a hole.
            var (volume, gap) = (0f, Vector3.Zero);
            foreach (var corners in mesh.Triangles.Select(corner => mesh.Vertices[corner]).Chunk(3))
            {
                var face = Vector3.Cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position);
                (volume, gap) = (volume + Vector3.Dot(face, corners[0].Position), gap + face);
                // The winding and the stored normal must point to the same side, also where a part
                // is mirrored.
                Assert.True(Vector3.Dot(face, corners[0].Normal) > 0);
            }

            Assert.True(volume > 0);
            AssertNear(Vector3.Zero, gap);
            // The outline has a single vertex at each position, so its faces cannot come apart at
            // an edge.
            Assert.All(mesh.Hull!.Vertices.GroupBy(static vertex => vertex.Position), static corners => Assert.Single(corners));
        });
    }

    [Fact]
    public void A_patch_follows_the_part_that_it_lies_on_has_no_outline_and_is_dropped_with_it_and_a_trimming_is_only_seen_large()
    {
        stage.Files["figures/Head.json"] = """
            {"id": "Head", "parts": [
              {"name": "face"},
              {"on": "face", "shape": "patch", "colour": "#f00", "at": [0.2, 0, 0.01], "size": [0.3, 0.3, 1]},
              {"colour": "#00f", "at": [0, 2, 0], "fine": true}]}
            """;
        stage.Files["figures/Faceless.json"] = """{"id": "Faceless", "from": "Head", "drop": ["face"]}""";
        var figures = stage.Platform.World.Figures;
        var (coarse, fine) = (figures.Find("Head")!.MeshAt(MeshDetail.Coarse), figures.Find("Head")!.MeshAt(MeshDetail.Fine));

        // White is the face, red the patch on it and blue the fine trimming. The coarse mesh lacks
        // the blue, the outline of the fine one lacks the red, and without the face the patch is
        // gone too.
        Assert.Equal(["#FF0000FF", "#FFFFFFFF"], ColorsOf(coarse));
        Assert.Equal(["#0000FFFF", "#FFFFFFFF"], ColorsOf(fine.Hull!));
        Assert.Equal(["#0000FFFF"], ColorsOf(figures.Find("Faceless")!.MeshAt(MeshDetail.Fine)));
        // Only the patch has no blue in its colour. Distances this close together mean that it
        // bends around the face; a flat square 0.3 wide would spread further.
        Assert.All(fine.Vertices.Where(static vertex => Color.FromBytes(vertex.Color).B == 0), static vertex => Assert.InRange(vertex.Position.Length(), 0.503f, 0.511f));

        static IEnumerable<string> ColorsOf(ColoredMesh mesh) => mesh.Vertices.Select(static vertex => Color.FromBytes(vertex.Color).ToHex()).Distinct().Order();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Eyes_shut_briefly_every_few_seconds_unless_the_figure_holds_still(bool holdsStill)
    {
        stage.Files["figures/Awake.json"] = """{"id": "Awake", "from": "Pawn", "bones": {"eyes": {"at": [0, 2, 0]}}}""";
        var figure = stage.Build<Figure>("""<Figure model="Awake"/>""");
        if (holdsStill)
        {
            figure.Object.Add<FigurePose>();
        }

        // Counts in how many of 200 steps, ten seconds in all, the eyes' bone is squeezed to less
        // than half its height. A figure that holds still may not blink once.
        var shut = Enumerable.Range(0, 200).Count(_ =>
        {
            stage.Run(0.05);
            return figure.Pose()[figure.Shown!.Skeleton.NumberOf("eyes")].M22 < 0.5f;
        });

        Assert.InRange(shut, holdsStill ? 0 : 4, holdsStill ? 0 : 14);
    }

    [Fact]
    public void A_figure_that_cannot_be_built_is_logged_and_keeps_nobody_waiting()
    {
        // The model derives from itself, so it can never be resolved.
        stage.Files["figures/Loop.json"] = """{"id": "Loop", "from": "Loop"}""";

        var figure = stage.Build<Figure>("""<Figure model="Loop" position="1 2 3"/>""");

        Assert.Contains("\"Loop\"", Assert.Single(stage.Messages));
        // Without a model each point falls back to the figure's own place, and no state counts as
        // on its way, so whoever waits for "idle" is let go.
        Assert.Equal(new Vector3(1, 2, 3), figure.Point("hand"));
        Assert.False(figure.Animator.IsOnWayTo("idle"));
    }

    [Theory]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", ~"parts": [{"bone": "arm"}]}""", "figures/X.json:2: parts[0].bone: No bone \"arm\" hangs on the root. Write \"armL\".")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", "parts": [~~{"bone": "armL", "mirror": true}]}""", "figures/X.json:3: parts[0].mirror: No bone \"armR\"")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", "colours": {"a": "b", "b": "a"}}""", "colours.a: \"b\" is no colour.")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", "clips": {"shoot": "strik"}}""", "clips.shoot: Its rig has no clip \"strik\". Write \"strike\".")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", "parts": [{"on": "stik"}]}""", "parts[0].on: No part is named \"stik\". Write \"stick\".")]
    [InlineData("figures/X.json", """{"id": "X", "parts": [{"shape": "tube", "path": [[0, 0, 0, 1], [0, 0, 0, 2]]}]}""", "parts[0]: It has no path.")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Queen"}""", "from: That file is missing")]
    [InlineData("figures/X.json", """{"id": "X", "from": "Pawn", "shadows": 1}""", "Write \"shadow\".")]
    [InlineData("figures/clips/pawn.json", """{"attack": {"poses": [{}]}}""", "figures/Pawn.json:1: clips.attack: Every unit needs this clip, with the mark \"hit\".")]
    [InlineData("figures/clips/x.json", """{"idle": {"marks": {"late": 2}, "poses": [{}]}}""", "idle: The clip cannot be played.")]
    [InlineData("scenes/X.json", """{"props": [~{"figure": "Tower"}]}""", "scenes/X.json:2: props[0].figure: There is no figure \"Tower\".")]
    [InlineData("scenes/X.json", """{"day": {"kye": "#fff"}}""", "day.kye")]
    [InlineData("X.xml", """<Object>~<Figure model="Queen"/></Object>""", "X.xml:2: model=\"Queen\": There is no such file.")]
    public void The_check_tells_file_line_and_remedy(string file, string text, string told)
    {
        // The unchanged files must give no finding, so what is found below comes from the one
        // changed file.
        Assert.Empty(WorldCheck.Run(stage.Platform));
        var faulty = new WorldFixture();
        faulty.Files[file] = text.Replace('~', '\n');

        Assert.Contains(WorldCheck.Run(faulty.Platform), finding => finding.ToString().Contains(told, StringComparison.Ordinal));
    }
    private sealed class Ear : Component
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// The clip finds this method by the name in its JSON text, so renaming it here alone
        /// breaks the call without a compiler error.
        /// </summary>
        public void Hear(string text) => Heard.Add(text);
    }
}
