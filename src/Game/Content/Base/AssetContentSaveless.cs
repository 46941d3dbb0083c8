using Varrow;

namespace GameFrameworkV1;

/// <summary>A content that has nothing to save.</summary>
public abstract class AssetContentSaveless : AssetContent
{
    protected override bool DoHasPersistentData => false;

    protected override void DoSave(PersistentData data) => throw new NotSupportedException("Not supported");

    protected override void DoLoad(PersistentData data) => throw new NotSupportedException("Not supported");
}
