using System.Diagnostics;
using Bench;

// dotnet run -c Release --project bench [-- NAME ...]
// Each benchmark prints what it measured and its limit. All share one core, as the game's main thread has one.
Dictionary<string, Action> benchmarks = new()
{
    ["start"] = StartBenchmark.Run,
    ["frame"] = FrameBenchmark.Run,
    ["layout"] = LayoutBenchmark.Run,
    ["markup"] = MarkupBenchmark.Run,
    ["interface"] = InterfaceBenchmark.Run,
    ["contents"] = ContentBenchmark.Run,
    ["managers"] = ManagerBenchmark.Run,
    ["game"] = GameBenchmark.Run,
};

if (args is [var wanted])
{
    if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = 1;
    if (!benchmarks.TryGetValue(wanted, out Action? run))
    {
        Console.Error.WriteLine($"There is no benchmark \"{wanted}\", only {string.Join(", ", benchmarks.Keys)}.");
        return 2;
    }
    run();
    return 0;
}
// Each in a process of its own: what one makes known or leaves behind is nothing to the next.
int failed = 0;
foreach (string name in args.Length > 0 ? args : [.. benchmarks.Keys])
{
    using Process one = Process.Start("dotnet", [typeof(StartBenchmark).Assembly.Location, name]);
    one.WaitForExit();
    if (one.ExitCode != 0) failed++;
}
return failed;
