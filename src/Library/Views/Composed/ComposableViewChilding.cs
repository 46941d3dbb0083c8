/*
 * Routes a view's content, or a part of it, to one view, to a list view, or to both. The owning
 * view calls PassSetup once its own data is in place and PassTearDown while it is being torn down.
 * The mode decides which part is looked up, and a part that isn't there is handed on as null.
 */
using Engine;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace OstrelExtra.Composition;

/// <summary>Which part of a view's content goes to a view below it.</summary>
public sealed class ComposableViewChilding
{
    public IComposableView? childView;
    public IComposableListView? childsView;
    public Mode mode;

    /// <summary>For <see cref="Mode.ByType"/>: a full name.</summary>
    public string typeName = "";

    /// <summary>For <see cref="Mode.ByMember"/>.</summary>
    public string memberName = "";

    public enum Mode
    {
        /// <summary>The content itself.</summary>
        Self = 0,

        /// <summary>Its children of a type; a single view gets the first.</summary>
        ByType = 10,

        /// <summary>What one of its members holds.</summary>
        ByMember = 20,
    }

    public void PassSetup(EngineObject view, IComposable? data)
    {
        switch (mode)
        {
            case Mode.Self:
                childView.OrNull()?.SetupComposable(data);
                // The list view gets a list of exactly one entry, and that entry is null when
                // there is no data.
                childsView.OrNull()?.SetupComposable([data]);
                break;
            case Mode.ByType:
                if (IComposableUtils.FindTypeByName(typeName) is not { } type)
                {
                    Log.Error($"{view}. Could not find type named {typeName}", view);
                    // An unknown type name leaves both targets as they were; they aren't even
                    // handed null.
                    break;
                }
                childView.OrNull()?.SetupComposable(data?.GetChild(type));
                // The matches are filtered lazily, so Children is read only when the list view
                // enumerates them.
                childsView.OrNull()?.SetupComposable(data?.GetChildren(type));
                break;
            case Mode.ByMember:
                object? value = data == null ? null : ReadMember(view, data);
                childView.OrNull()?.SetupComposable(value as IComposable);
                // With data present, an existing childView takes the member's value alone. With
                // null data both targets are handed null, so neither goes on showing old content.
                if (data == null || !childView.Exists()) childsView.OrNull()?.SetupComposable(value as IEnumerable<IComposable>);
                break;
            default:
                Log.Error($"Unknown mode {view} & {data} -> {(object?)childView ?? childsView}", view);
                break;
        }
    }

    public void PassTearDown()
    {
        childView.OrNull()?.TearDownComposable();
        childsView.OrNull()?.TearDownComposable();
    }

    private object? ReadMember(EngineObject view, IComposable data)
    {
        // The lookup uses the runtime type of the data, so members of derived classes count, and
        // the first match wins.
        if (MemberAccess.GetMembers_Cached(data.GetType(), memberName, MemberAccess.CommonFlags, includeParentPrivate: true)
            is [var member, ..])
            return MemberAccess.GetMemberInfoValue(member, data);
        Log.Error($"{view}. Could not find member {memberName} in {data}", view);
        return null;
    }
}
