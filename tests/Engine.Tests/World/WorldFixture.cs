/*
 * Gives the world tests a Platform whose clock and files they control. Tests may add to Files,
 * then Build turns markup into live objects and Run moves the clock and the platform on together.
 * Nothing moves between calls of Run, so results depend only on the seconds asked for. Log
 * messages are gathered in Messages, where a test can look them up.
 */
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;

namespace Fennow.Engine.Tests.World;

/// <summary>A world without a window, with one small figure: a ball for a head and a stick in its left hand.</summary>
internal sealed class WorldFixture
{
    private readonly ManualClock clock = new();
    private int built;

    public WorldFixture()
    {
        // The initializers of Files and Messages have run before this body, so the source is
        // already filled when it is added and the log handler has its list.
        Platform = new Platform(clock);
        Platform.Log.Written += entry => Messages.Add(entry.Message);
        Platform.Assets.Add(Files);
        Platform.Scenes.Add("test");
    }

    public Platform Platform { get; }

    public List<string> Messages { get; } = [];

    public TextSource Files { get; } = new()
    {
        ["figures/Pawn.json"] = """
            {
              "id": "Pawn", "rig": "pawn", "colours": {"coat": "#800000"},
              "bones": {"armL": {"at": [0.5, 1, 0]}},
              "points": {"hand": {"bone": "armL", "at": [0.5, 1, 1]}},
              "parts": [
                {"colour": "coat", "at": [0, 1, 0]},
                {"name": "stick", "bone": "armL", "shape": "box", "size": [0.1, 1, 0.1], "at": [0.6, 1, 0], "to": [0.6, 1, 1]}
              ]
            }
            """,
        ["figures/clips/pawn.json"] = """
            {
              "strike": {"length": 1, "marks": {"hit": 0.5}, "poses": [{"at": 0}, {"at": 0.5, "bones": {"armL": [0, 90]}}, {"at": 1}]},
              "idle": {"length": 2, "loop": true, "poses": [{"at": 0}]},
              "walk": {"triggers": ["Run"], "length": 1, "loop": true, "poses": [{"at": 0, "bones": {"root": [0, 0, 0, 0, 1]}}]},
              "death": {"length": 1, "marks": {"gone": 0.9}, "poses": [{"at": 0}]}
            }
            """,
    };

    /// <summary>
    /// The limit itself does not count as near: the distance must be less than within.
    /// </summary>
    public static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.002f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{actual} is not {expected}.");

    public SceneObject Build(string markup)
    {
        // The markup is stored as an asset under a new number, so that a second Build in the same
        // test gets its own template and not the first one.
        Files[$"{++built}.xml"] = markup;
        return Platform.Assets.Get<Template>($"{built}").Instantiate(Platform);
    }

    /// <summary>
    /// Fails the test when the built object and its children have no T, since the assertion does
    /// not accept null.
    /// </summary>
    public T Build<T>(string markup)
        where T : class => Assert.IsAssignableFrom<T>(Build(markup).GetInChildren<T>());

    public void Run(double seconds)
    {
        // 1/64 has an exact binary form, so whole seconds leave no rounding rest: Run(1) is 64
        // frames. Other times end with a shorter frame: Run(0.1) makes six full steps and one of
        // 0.00625. Zero runs no frame.
        const double Step = 1 / 64d;
        for (var left = seconds; left > 0; left -= Step)
        {
            clock.Move(Math.Min(left, Step));
            Platform.RunFrame();
        }
    }
}
