using Engine;

namespace GameFrameworkV1;

/// <summary>What is saved is found again by its id, also when its file moves.</summary>
public sealed class SavedContentsStateTheirIds : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not AssetContent { IsTemplate: false, StatesKey: false } listed) continue;
            if (listed is IAssetContentSaving { HasPersistentData: true })
                content.Complain(thing.AtUse,
                    $"{listed.GetType().Name} saves, so it must state its globalContentId, or that of the copy it stands in: "
                    + $"\"{listed.GlobalContentId}\" changes with the file's name");
        }
    }
}
