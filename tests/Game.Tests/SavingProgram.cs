using System.Diagnostics;

namespace Game.Tests;

/// <summary>The program that tests kill while it saves. It ends by itself when its input closes, and so with whoever started it.</summary>
internal static class SavingProgram
{
    public static Process Start(params IEnumerable<string> arguments) => Process.Start(
        new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Saver.dll"), .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
}
