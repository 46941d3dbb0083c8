using System.Diagnostics;
using Bench;

// dotnet run -c Release --project bench [-- NAME ...]
// Each benchmark prints what it measured and its limit. All share one core, as the game's main thread has one.
Dictionary<string, Action> benchmarks = new()
{
    // It counts the time since the process began, so it comes first.
    ["start"] = StartBenchmark.Run,
    ["frame"] = FrameBenchmark.Run,
    ["layout"] = LayoutBenchmark.Run,
    ["markup"] = MarkupBenchmark.Run,
    ["interface"] = InterfaceBenchmark.Run,
    ["contents"] = ContentBenchmark.Run,
    ["managers"] = ManagerBenchmark.Run,
    ["game"] = GameBenchmark.Run,
};

if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = 1;
foreach (string name in args.Length > 0 ? args : [.. benchmarks.Keys])
{
    if (benchmarks.TryGetValue(name, out Action? run)) run();
    else Console.Error.WriteLine($"There is no benchmark \"{name}\", only {string.Join(", ", benchmarks.Keys)}.");
}
