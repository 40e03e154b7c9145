/*
 * Tests saving through SaveModule and its handles: defaults, both file formats, damaged files,
 * deleted folders and a program killed in the middle of a save. The constructor registers the
 * module, starts the game and takes the global handle, and most tests then work on the one file at
 * FilePath. Save and Load choose between the text and the binary format, so one test body covers
 * both. The last test runs Saver as a separate process on the same folder and reads what it left
 * behind.
 */
using System.Diagnostics;
using Fennow.Game.Core.Saving;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Core.Saving;

public sealed class SaveModuleTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly SaveModule module;
    private readonly ISaveHandle handle;

    public SaveModuleTests()
    {
        module = game.Add<ISaveModule, SaveModule>(new SaveModule());
        game.Start();
        handle = module.GetGlobalSaveHandle();
    }

    private string FilePath => Path.Combine(game.Folder, "Save", "global", "Test.data");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whether_a_folder_takes_a_save_is_tried_and_leaves_nothing_behind()
    {
        // No folder can be made below a plain file, which gives a path where the trial has to
        // fail.
        var file = Path.Combine(game.Folder, "file");
        File.WriteAllText(file, "");
        // Listed after the helper file was written, so any difference later comes from the trial
        // itself.
        var files = Directory.GetFileSystemEntries(game.Folder);

        Assert.Equal((true, false), (SaveFile.HasRoomIn(game.Folder), SaveFile.HasRoomIn(Path.Combine(file, "below"))));
        Assert.Equal(files, Directory.GetFileSystemEntries(game.Folder));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_missing_file_begins_with_defaults_and_a_saved_record_comes_back(bool isBinary)
    {
        // Loading a missing file gives a record with its initial values and also writes it, as the
        // next line checks.
        Assert.Equal(7, Load(isBinary).Gold);
        Assert.True(handle.FileExists("Test.data") && File.Exists(FilePath));

        Save(isBinary, new Record { Gold = 3, Name = "Zoë", Heroes = [new("Duzeva", 2)], Side = DayOfWeek.Friday });
        var loaded = Load(isBinary);
        Assert.Equal((3, "Zoë", DayOfWeek.Friday), (loaded.Gold, loaded.Name, loaded.Side));
        Assert.Equal([new Hero("Duzeva", 2)], loaded.Heroes);

        handle.DeleteFile("Test.data");
        // Deleting a file that is already gone must pass without an exception.
        handle.DeleteFile("Test.data");
        Assert.False(handle.FileExists("Test.data"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_file_is_kept_aside_and_the_version_before_it_counts(bool isBinary)
    {
        Save(isBinary, new Record { Gold = 1 });
        Save(isBinary, new Record { Gold = 2 });
        var whole = File.ReadAllBytes(FilePath);
        // Cutting off the last ten bytes imitates a save that was not finished. Loading then falls
        // back to the version before it, with Gold 1, and keeps the damaged bytes beside it.
        File.WriteAllBytes(FilePath, whole[..^10]);

        Assert.Equal(1, Load(isBinary).Gold);
        Assert.Equal(whole[..^10], File.ReadAllBytes(FilePath + ".damaged"));

        // A save after that must not make the damaged one the old version.
        Save(isBinary, new Record { Gold = 3 });
        Assert.Equal(3, Load(isBinary).Gold);

        // With the file and its old version both empty nothing readable remains, so loading ends
        // at the defaults instead of throwing.
        File.WriteAllText(FilePath, "");
        File.WriteAllText(FilePath + ".old", "");
        Assert.Equal(7, Load(isBinary).Gold);
    }

    [Fact]
    public void A_binary_file_is_read_only_as_what_it_holds()
    {
        handle.SaveBinaryFile("Test.data", new Saver.State());
        // A sound file of another type is not treated as damaged: the load throws, and the file
        // stays where it is rather than being replaced by defaults.
        Assert.Throws<InvalidCastException>(() => handle.LoadBinaryFile<Record>("Test.data"));
        Assert.True(handle.FileExists("Test.data"));
    }

    [Fact]
    public void A_deleted_folder_comes_back_with_the_next_save()
    {
        var other = module.GetSubSaveHandle(new SaveId("other"));
        // Handles are kept per id, so callers asking for the same id share one object.
        Assert.Same(other, module.GetSubSaveHandle(new SaveId("other")));
        Assert.NotSame(other, handle);
        other.SaveTextFile("Test.data", new Record());

        module.Delete(new SaveId("other"));
        module.Delete(new SaveId("other"));
        other.DeleteFile("Test.data");
        Assert.False(other.Exists() || other.FileExists("Test.data"));

        // The handle from before the deletion remains usable and creates its folder anew when it
        // saves.
        other.SaveTextFile("Test.data", new Record());
        Assert.True(other.Exists() && other.FileExists("Test.data"));
    }

    [Fact]
    public void A_program_ended_while_it_saves_leaves_the_new_state_or_the_one_before()
    {
        var directory = Path.GetDirectoryName(FilePath)!;
        // The fixed seed repeats the numbers of saves and the spins, though the moment of the kill
        // still varies with the machine.
        var random = new Random(5);
        var last = 0;

        // Each run starts a program: a thousand of them take minutes.
        var runs = int.Parse(Environment.GetEnvironmentVariable("FENNOW_KILLED_SAVES") ?? "10");
        for (var run = 0; run < runs; run++)
        {
            // Starts this test assembly as a program, whose Main recognises the word and saves
            // from the given number on. Beginning at last + 1 keeps the numbers rising from run to
            // run.
            var start = new ProcessStartInfo("dotnet", ["exec", typeof(Saver).Assembly.Location, Saver.Word, directory, $"{last + 1}"])
            {
                RedirectStandardOutput = true,
            };
            using var saver = Process.Start(start)!;

            // Ended at any moment after some more saves.
            for (var saves = random.Next(1, 20); saves > 0; saves--)
            {
                // ReadLine blocks until the next number is reported, so at least one save of each
                // run is complete before the kill.
                last = int.Parse(saver.StandardOutput.ReadLine()!);
            }

            Thread.SpinWait(random.Next(100_000));
            saver.Kill();
            // Numbers printed between the last ReadLine and the kill are still in the pipe and
            // have to count. If there are none, the last known number stays.
            last = int.Parse(saver.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).LastOrDefault($"{last}"));
            saver.WaitForExit();

            var state = handle.LoadTextFile<Saver.State>(Saver.FileName);
            // Saver prints a number after its save has returned. Killed between the two, it leaves
            // the next state on disk: with 12 as the last number, both 12 and 13 are right.
            Assert.InRange(state.Number, last, last + 1);
            // The filling follows from the number, so a state mixed from two saves or cut short
            // would not match.
            Assert.Equal(Saver.State.Of(state.Number).Filling, state.Filling);
        }
    }

    private void Save(bool isBinary, Record record)
    {
        if (isBinary)
        {
            handle.SaveBinaryFile("Test.data", record);
        }
        else
        {
            handle.SaveTextFile("Test.data", record);
        }
    }

    private Record Load(bool isBinary) =>
        isBinary ? handle.LoadBinaryFile<Record>("Test.data") : handle.LoadTextFile<Record>("Test.data");

    public sealed record Hero(string Name, int Level);

    public sealed class Record
    {
        /// <summary>
        /// The tests that check Gold save other values, so reading 7 shows that the record came
        /// from its initialisers and not from a file.
        /// </summary>
        public int Gold = 7;
        public string? Name;
        public List<Hero> Heroes = [];
        public DayOfWeek Side;
    }
}
