namespace OstrelExtra;

public sealed partial class Updater
{
    /// <summary>The members of one kind and time.</summary>
    private sealed class UpdateSet(UpdateType updateType, bool realtime)
    {
        public UpdateMembers<IUpdatee> Members { get; } = new();

        public bool Serves(UpdateType types, bool inRealtime) => realtime == inRealtime && types.Contains(updateType);

        public void Update(float dt) =>
            Members.Call((dt, updateType, realtime), static (member, with) => member.DoUpdate(with.dt, with.updateType, with.realtime));
    }
}
