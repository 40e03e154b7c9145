using System.Runtime.InteropServices;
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
            DeviceProcessor: {RuntimeInformation.ProcessArchitecture}
            DeviceProcessorCount: {Environment.ProcessorCount}
            DeviceSystemMemory: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB
            GraphicsDeviceName: {graphics.Name}
            GraphicsDeviceType: {graphics.Interface}
            GraphicsDeviceVersion: {graphics.Version}
            GraphicsMemory: ? MB
            System Language: {device.SystemLanguage}
            """;
    }
}
