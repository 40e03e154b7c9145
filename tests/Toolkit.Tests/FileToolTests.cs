/*
 * Exercises the file helpers, the archive helpers and the reader of Intel HEX images. Tests that
 * touch the disk work below a temporary folder, through At for a path and Write for a file with
 * its parent folders. xUnit makes a new instance for each case, so each gets a fresh folder, which
 * Dispose removes.
 */
using System.IO.Compression;
using Fennow.Engine;

namespace Fennow.Toolkit.Tests;

public sealed class FileToolTests : IDisposable
{
    /// <summary>
    /// The end-of-file record of the Intel HEX format, with the line break that the reader expects
    /// after it.
    /// </summary>
    private const string End = ":00000001FF\r\n";

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fennow-test-");

    /// <summary>
    /// The start counts as a folder even without a closing slash: from a/b/c two steps up lead to
    /// a. Paths with no common beginning give the target unchanged.
    /// </summary>
    [Theory]
    [InlineData("a/b/c", "a/d/e", "../../d/e")]
    [InlineData("a/b/", "a/b/c", "c")]
    [InlineData("a/b", "x/y", "x/y")]
    public void A_relative_path_leads_from_one_to_the_other(string from, string to, string way)
    {
        new Platform(new ManualClock()).MakeCurrent();
        Assert.Equal(way, FileUtils.RelativePath(from, to));
    }

    [Fact]
    public void A_folder_on_another_root_is_copied_below_the_first_path_without_its_meta_files()
    {
        new Platform(new ManualClock()).MakeCurrent();
        Write("art/a.png");
        Write("art/a.png.meta");

        // One path is absolute and the other relative to the working directory, so they share no
        // beginning. As the path may change, the folder is copied below the project and the way to
        // the copy comes back.
        var way = FileUtils.RelativePath(At("project"), Path.GetRelativePath(".", At("art")), canChangePath: true, "imported/");

        Assert.Equal("imported/art", way);
        Assert.Equal([At("project/imported/art/a.png")], Directory.GetFiles(At("project/imported/art")));
    }

    [Fact]
    public void A_folder_is_copied_into_itself_once()
    {
        Write("art/old/a.png");

        // The destination lies inside the source, so a copy that also took in its own output would
        // nest further copies.
        FileUtils.DirectoryCopy(At("art"), At("art/old/copy"));

        Assert.Equal([At("art/old/a.png"), At("art/old/copy/old/a.png")], Directory.GetFiles(At("art"), "*", SearchOption.AllDirectories).Order());
    }

    [Fact]
    public void An_archive_replaces_files_inside_its_folder_and_none_outside()
    {
        // The folder "new" does not exist yet, so zipping has to create it. The entry carries only
        // the file name, which is why it later lands on out/a.txt and not on out/deep/a.txt.
        FileCompress.Zip(At("new/good.zip"), Write("deep/a.txt", "new"));
        var replaced = Write("out/a.txt", "old");
        using (var evil = ZipFile.Open(At("evil.zip"), ZipArchiveMode.Create))
        {
            evil.CreateEntry("../escaped.txt");
        }

        // A missing source must fail before the existing archive is touched; the next line still
        // unpacks it.
        Assert.Throws<FileNotFoundException>(() => FileCompress.Zip(At("new/good.zip"), At("missing")));
        FileCompress.Unzip(At("new/good.zip"), At("out"));

        Assert.Throws<IOException>(() => FileCompress.Unzip(At("evil.zip"), At("out")));
        Assert.Equal(("new", false), (FileUtils.FileToText(replaced), File.Exists(At("escaped.txt"))));
    }

    [Fact]
    public void Nothing_is_lost_to_a_missing_source_to_a_file_given_twice_or_to_a_link()
    {
        var kept = Write("kept/a.txt", "kept");
        var alias = File.CreateSymbolicLink(At("alias.txt"), kept).FullName;
        File.SetAttributes(Write("doomed/below/b.txt"), FileAttributes.ReadOnly);
        Directory.CreateSymbolicLink(At("doomed/link"), At("kept"));

        // The target must survive a missing source, and also a source that is the same file under
        // another spelling or behind a link. Deleting the target first would lose the only copy in
        // each case.
        foreach (var transfer in (Action<string, string>[])[FileUtils.MoveFileWithOverride, FileUtils.CopyFileWithOverride])
        {
            Assert.Throws<FileNotFoundException>(() => transfer(At("missing"), kept));
            transfer(kept, At("kept/../kept/a.txt"));
            transfer(alias, kept);
        }

        // The read-only file must not stop the deletion, and the link must go without the folder
        // it points to, so kept/a.txt is read afterwards.
        FileUtils.DeleteDirectoryWithPermissions(At("doomed"));
        Assert.Equal(("kept", false), (FileUtils.FileToText(kept), Directory.Exists(At("doomed"))));
    }

    /// <summary>
    /// A record holds length, address, type, data and checksum. Type 04 gives the upper half of the
    /// address: 0001 and 0010 make 10010. Gaps are filled with FF, as with the seven bytes between
    /// addresses 0 and 8, while a step back to a lower address opens a new segment. A wrong
    /// checksum is reported but its data stays, a line too short for its length is skipped, and
    /// text after the end record is ignored.
    /// </summary>
    [Theory]
    [InlineData(":020000040001F9\r\n:020010000102EB\r\n" + End + "nonsense\r\n", "10010 0102", "")]
    [InlineData(":0100000001FE\r\n:0100200002DD\r\n" + End, "0 01FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF02", "")]
    [InlineData(":0100000001FE\r\n:0100080002F5\r\n:0100100003EC\r\n" + End, "0 01FFFFFFFFFFFFFF02FFFFFFFFFFFFFF03", "")]
    [InlineData(":0100100001EE\r\n:0100000002FD\r\n" + End, "10 01, 0 02", "")]
    [InlineData(":0100000001FF\r\n" + End, "0 01", "HexFile Data Record line checksum error: 1 ::: 0 ::: 2")]
    [InlineData(":020000021000EC\r\n" + End, "", "Unrecognized record type: 02")]
    [InlineData(":10000000AB\r\n:0100000001FE\r\n" + End, "0 01", "HexFile line cannot be read: :10000000AB")]
    [InlineData(":0100080002F5\r\n" + End, "0 FFFFFFFFFFFFFFFF02", "")]
    [InlineData(":080000000001020304050607DC\r\n:1000080008090A0B0C0D0E0F1011121314151617F0\r\n:0100180018CF\r\n" + End, "0 000102030405060708090A0B0C0D0E0F101112131415161718", "")]
    [InlineData(":00000001FF", "", "Illegal End-Of-Line record received")]
    public void A_firmware_image_is_read_into_segments(string text, string segments, string error)
    {
        var platform = new Platform(new ManualClock());
        platform.MakeCurrent();
        var errors = "";
        // Only errors are gathered, so lesser log entries do not disturb the comparison.
        platform.Log.Written += entry => errors += entry.Level >= LogLevel.Error ? entry.Message : "";

        var image = new IntelHexParser(text);

        Assert.Equal((segments, error), (string.Join(", ", image.MemorySegments.Select(static segment => $"{segment.Address:X} {segment.Data}")), errors));
    }

    public void Dispose() => folder.Delete(recursive: true);

    private string At(string name) => Path.Combine(folder.FullName, name);

    /// <summary>
    /// Returns the full path, so that a call can stand directly as an argument.
    /// </summary>
    private string Write(string name, string text = "")
    {
        new FileInfo(At(name)).Directory!.Create();
        FileUtils.TextToFile(At(name), text);
        return At(name);
    }
}
