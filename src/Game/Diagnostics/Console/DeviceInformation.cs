using System.Runtime.InteropServices;
using System.Runtime.Intrinsics.X86;
using System.Text;
using Fennow.Engine;

namespace Fennow.Game.Diagnostics.Console;

/// <summary>The machine in a few lines, for the console and its mails.</summary>
internal static class DeviceInformation
{
    public static string Of(Device device)
    {
        var graphics = device.DescribeGraphics();

        // The graphics interface has no way to ask for the card's memory.
        return $"""
            DeviceModel: {device.Model}
            DeviceOS: {RuntimeInformation.OSDescription}
            DeviceProcessor: {Processor()}
            DeviceProcessorCount: {Environment.ProcessorCount}
            DeviceSystemMemory: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB
            GraphicsDeviceName: {graphics.Name}
            GraphicsDeviceType: {graphics.Interface}
            GraphicsDeviceVersion: {graphics.Version}
            GraphicsMemory: ? MB
            System Language: {device.SystemLanguage}
            """;
    }

    private static string Processor()
    {
        if (!X86Base.IsSupported)
        {
            return $"{RuntimeInformation.ProcessArchitecture}";
        }

        // Its name stands in three answers of sixteen letters each.
        Span<int> name = stackalloc int[12];
        for (var part = 0; part < 3; part++)
        {
            (name[4 * part], name[(4 * part) + 1], name[(4 * part) + 2], name[(4 * part) + 3]) = X86Base.CpuId(unchecked((int)0x80000002) + part, 0);
        }

        return Encoding.ASCII.GetString(MemoryMarshal.AsBytes(name)).Trim('\0', ' ');
    }
}
