using Brackwen;
using Engine;
using Game;
using Varrow;
using Varrow.Idle;

// Nobody writes to it, but whoever started it holds the other end of its input: that closes when they are gone, killed or not.
new Thread(static () =>
{
    using Stream input = Console.OpenStandardInput();
    while (input.ReadByte() >= 0) { }
    Environment.Exit(0);
}) { IsBackground = true }.Start();

if (args is [_, var address, var first, var count])
{
    Teller.Run(args[0], address, int.Parse(first), int.Parse(count));
    return;
}

// Plays the game until a test kills it: whatever exists in it is once more in every save, in each file. It says how much it
// found and how much of it is safe on disk, or -1 if the files tell different stories.
GameParts.Register();
using GameRun run = new(folder: args[0]);
GameServices services = Assets.Load<GameServices>("game/services")!;
GameContentManager contents = Assets.Load<GameContentManager>("game/contents#contents")!;
GameDomain domain = new();
Task start = Start();
while (!start.IsCompleted) run.Frame(0.1);
start.GetAwaiter().GetResult();

Universe universe = contents.GetAllAssetContents().OfType<Universe>().Single();
World main = universe.Worlds[0], west = universe.Worlds[1];
int state = Settings.UniversalSettings.Get<int>("state");
double[] others = [main.BizPoint, west.Gold, double.Parse(universe.Misc.GetValueOrDefault("state", "0"))];
if (others.Any(other => other != state)) state = -1;
Console.WriteLine(state);
if (state < 0) return;

GameplayStatics.GameSceneActivated = true;
// The game goes on while the disk works.
int taken = state;
SaveLoadStatics.OnSaveStart += (_, _) => taken = state;
SaveLoadStatics.OnSaveFinished += () => Console.WriteLine(taken);
while (true)
{
    state++;
    Settings.UniversalSettings.Set("state", state);
    main.AddBizPoint(1);
    west.AddGold(1);
    universe.Misc["state"] = $"{state}";
    // Some can wait for the disk; others come while the one before is still on its way.
    SaveLoadStatics.RequestSave(state % 3 == 0 ? SaveRequestSource.IAP : SaveRequestSource.Prestige);
    run.Frame(0.001);
}

async Task Start()
{
    await domain.InitializeAsync();
    await services.InitializeAsync();
    await contents.InitializeAsync(domain, services);
}
