/*
 * Shows one group as a heading with its items spawned below it. Whether the group is open is kept
 * by the DebugAutoListMono among its parents, so Toggle changes it there and then calls Show. Show
 * hands the spawner the items that the list allows, and ProvidePrefab picks the view for each by
 * the item's kind.
 */
using Engine;
using KZRA.Core.MVC;
using SmartSpawner;

namespace OstrelExtra.Debugging;

/// <summary>A heading that opens what stands below it.</summary>
public sealed class DebugGroupView : View<DebugGroup>, ISpawnerTargetProvider
{
    [Needed] public ASmartListSpawner itemSpawner = null!;
    public DebugItemView_Method itemView_Method = null!, itemView_MethodNoParams = null!;
    [Needed] public DebugItemView_GUI itemView_GUI = null!;

    public string Label => Data?.Label ?? "";

    public bool IsOpen => Data != null && List?.IsOpen(Data) == true;

    private DebugAutoListMono? List => GetInParents<DebugAutoListMono>();

    public void Toggle()
    {
        if (Data == null) return;
        // During a search all groups count as open, so a press made then is only seen once the
        // search is empty.
        List?.Toggle(Data);
        Show();
    }

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => true;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => data switch
    {
        DebugItem_Method { HasParams: true } => itemView_Method,
        DebugItem_Method => itemView_MethodNoParams,
        DebugItem_GUI => itemView_GUI,
        DebugItem_Page page => page.Page,
        _ => null,
    };

    protected override void OnSetup()
    {
        base.OnSetup();
        Show();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        itemSpawner.Despawn();
    }

    private void Show()
    {
        TriggerChangedAll();
        // ItemsOf is empty for a closed group, so the same call serves opening and closing.
        itemSpawner.Spawn(Data == null ? [] : List?.ItemsOf(Data));
    }
}
