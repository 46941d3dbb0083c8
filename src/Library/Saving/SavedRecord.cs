namespace Varrow;

/// <summary>What a content saves for each of several things. The fields of the thing are marked like those of a content.</summary>
public abstract class SavedRecord : IDataPersistent2
{
    private readonly StateFields _state;

    protected SavedRecord() => _state = StateFields.Of(this);

    public virtual void SavePersistentData(PersistentData data) => _state.Save(this, data);

    public virtual void LoadPersistentData(PersistentData data) => _state.Load(this, data);

    /// <summary>Resets the record as if it were new.</summary>
    protected void Reset() => _state.Reset(this);
}
