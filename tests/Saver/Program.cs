using Engine;
using Varrow;

// Saves one state after another until a test kills it. It says which state it found and which ones are safe on disk.
const int Entries = 200;

using GameRun run = new(folder: args[0]);
BinaryDataStorage storage = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));
int state = storage.Get<int>("0");
for (int i = 1; i < Entries; i++)
    if (storage.Get<int>(i.ToString()) != state) state = -1;
Console.WriteLine(state);
while (state >= 0)
{
    state++;
    for (int i = 0; i < Entries; i++) storage.Set(i.ToString(), state);
    // The one in the background is still on its way when the next comes.
    if (state % 3 == 0) storage.SaveAsync().Forget();
    else storage.Save();
    if (state % 3 != 0) Console.WriteLine(state);
}
