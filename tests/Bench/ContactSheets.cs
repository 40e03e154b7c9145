using Fennow.Desktop;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Bench;

/// <summary>Cuts the same part out of many frames and saves them in rows, as many numbered files as that takes.</summary>
internal sealed class ContactSheets(FrameRenderer renderer, string name, Rectangle cut, int columns, int rows) : IDisposable
{
    public const string Folder = "artifacts/pictures";

    private readonly Color[] cell = new Color[cut.Width * cut.Height];
    private Texture2D? sheet;
    private int cells;
    private int saved;

    public void AddFrame()
    {
        renderer.Compose();
        renderer.Frame.GetData(0, cut, cell, 0, cell.Length);
        sheet ??= new Texture2D(renderer.Frame.GraphicsDevice, columns * cut.Width, rows * cut.Height);
        sheet.SetData(0, new Rectangle(cells % columns * cut.Width, cells / columns * cut.Height, cut.Width, cut.Height), cell, 0, cell.Length);
        if (++cells == columns * rows)
        {
            Save();
        }
    }

    public void Dispose() => Save();

    private void Save()
    {
        if (sheet is null)
        {
            return;
        }

        Directory.CreateDirectory(Folder);
        using var file = File.Create($"{Folder}/{name}-{++saved:00}.png");
        sheet.SaveAsPng(file, sheet.Width, sheet.Height);
        sheet.Dispose();
        (sheet, cells) = (null, 0);
    }
}
