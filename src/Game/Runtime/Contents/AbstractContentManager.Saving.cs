using Engine;
using Varrow;

namespace Brackwen;

public abstract partial class AbstractContentManager
{
    /// <summary>In seconds: no clock is exact.</summary>
    private const double ClockTolerance = 60;

    private readonly List<SavedGroup> _savedGroups = [];

    private void OpenStorages()
    {
        foreach (ContentGroup group in contentGroups)
        {
            BinaryDataStorage storage = BinaryDataStorageShared.Get(group.dataStoragePath.PathName);
            _savedGroups.Add(new(group, storage, new(storage, Label, group.contentSavePathMappings)));
        }
    }

    /// <summary>If the last save makes no sense to a content, all return to the one before, since their files belong together.</summary>
    private void LoadFirst()
    {
        try
        {
            LoadAll();
        }
        catch
        {
            List<SavedGroup> returned = _savedGroups.FindAll(static group => group.Storage.TryReturn());
            if (returned.Count == 0) throw;
            RunAll("RedataReset", static content => content.RedataReset());
            LoadAll();
            returned.ForEach(static group => group.Storage.SetAside());
        }
    }

    private void LoadAll()
    {
        foreach (SavedGroup group in _savedGroups) group.SaveLoadHandler.PrepareLoad();
        SavedMoments.ClockLead = GetClockLead();
        foreach (Member member in _members) Guard(member.Content, "Load", member.SaveLoadHandler.Load);
        foreach (SavedGroup group in _savedGroups) group.SaveLoadHandler.FinalizeLoad();
        OnLoaded();
    }

    /// <summary>All files are written together, so the latest of their times is that of all.</summary>
    private double GetClockLead()
    {
        double lead = _savedGroups.Select(static group => group.SaveLoadHandler.SavedTime).DefaultIfEmpty().Max() - GameplayStatics.CurrentTime;
        // The launcher loads before the clock is set.
        return GameplayStatics.CurrentTime >= 0 && lead > ClockTolerance ? lead : 0;
    }

    private void OnSaveStart(SaveLoadToken token, bool isAsync)
    {
        foreach (Member member in _members) Save(member, token);
        foreach (SavedGroup group in _savedGroups) group.SaveLoadHandler.FinalizeSave();
    }

    /// <summary>A content that fails keeps what it saved last, and no other from saving.</summary>
    private static void Save(Member member, SaveLoadToken token)
    {
        try
        {
            member.SaveLoadHandler.Save(member.Content);
        }
        catch (Exception exception)
        {
            token.HasFailed = true;
            Log.Exception(exception, member.Content);
        }
    }

    private sealed record SavedGroup(ContentGroup Group, BinaryDataStorage Storage, AssetContentSaveLoadHandler SaveLoadHandler);
}
