using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Writes the fields of what has been made. Assets and plain values are written at once, components when everything else
/// is finished: their properties may look at what they are given.
/// </summary>
internal sealed class Filler(Loading loading)
{
    private readonly Queue<Draft> _drafts = [];
    private readonly Queue<(SceneObject Thing, List<Written> Attributes)> _objects = [];
    private readonly List<(object Thing, AuthoredMember Member, object? Value, Written Place)> _later = [];

    /// <summary>Takes everything that is filled, if somebody looks over it.</summary>
    public List<AuthoredThing>? Filled { get; set; }

    public void Add(Draft draft) => _drafts.Enqueue(draft);

    public void Add(SceneObject thing, List<Written> attributes) => _objects.Enqueue((thing, attributes));

    /// <summary>Reads all texts. Their references can bring in further files, with more to fill.</summary>
    public void Fill()
    {
        while (_drafts.Count + _objects.Count > 0)
        {
            while (_objects.TryDequeue(out var next)) new ObjectFields(loading, next.Thing).Read(next.Attributes);
            if (_drafts.TryDequeue(out Draft? draft)) Fill(draft);
        }
    }

    /// <summary>Writes the fields of components.</summary>
    public void Finish()
    {
        foreach ((object thing, AuthoredMember member, object? value, Written place) in _later) Set(thing, member, value, place);
    }

    private void Fill(Draft draft)
    {
        Filled?.Add(new(draft.Thing, draft.Piece));
        AuthoredMember? id = draft.Type.Find("id") is { } named && named.Type == typeof(string) ? named : null;
        bool hasOwnId = draft.Thing is not EngineObject;
        if (!hasOwnId && id != null && draft.Piece.Id is { } known)
            Write(draft, id, draft.Thing is AuthoredAsset asset ? asset.Name : known, draft.Piece.Place);
        foreach (Written written in draft.Piece.Attributes())
            if (written.Name != "id" || hasOwnId && id != null) FillAttribute(draft, written);
        foreach (Draft.Field field in draft.Fields)
        {
            if (field.Text is { } text) Read(draft, field.Member, text);
            else if (AuthoredType.ElementOf(field.Member.Type) != null) FillList(draft, field);
            else if (field.Entries is [var only]) FillObject(draft, field.Member, only);
        }
    }

    private void FillAttribute(Draft draft, Written written)
    {
        AuthoredMember? member = draft.Type.Find(written.Name);
        if (draft.Thing is SceneComponent component)
        {
            if (BindingReader.IsSpecial(written.Text) && TryBind(component, draft.Type, member, written)) return;
            written = written with { Text = BindingReader.Plain(written.Text) };
        }
        if (member == null)
            loading.Report(written, $"{draft.Piece.Name} has no field \"{written.Name}\"{Nearest.Hint(written.Name, draft.Type.Names)}");
        // A copy has its own place in save files.
        else if (!member.IsKey || !written.Scope.IsCopy) Read(draft, member, written);
    }

    /// <summary>Bound are fields, properties and methods with one argument.</summary>
    private bool TryBind(SceneComponent component, AuthoredClass type, AuthoredMember? member, Written written)
    {
        MethodInfo? method = member != null ? null : Members.Methods(type.Type, written.Name).FirstOrDefault(m => m.GetParameters().Length == 1);
        if ((member?.Type ?? method?.GetParameters()[0].ParameterType) is not { } takes) return false;
        loading.Bindings.Read(written, component.Object, new(component, member?.Info.Name ?? method!.Name), takes);
        return true;
    }

    private void Read(Draft draft, AuthoredMember member, Written written)
    {
        if (TextForm.Of(member.Type) is not { } form)
            loading.Report(written, $"{written.Name} can't be written as a text: it takes elements");
        else if (form.TryRead(new(loading, written), out object? value))
            Write(draft, member, value, written);
    }

    private void Write(Draft draft, AuthoredMember member, object? value, Written place)
    {
        if (draft.Thing is SceneComponent) _later.Add((draft.Thing, member, value, place));
        else Set(draft.Thing, member, value, place);
    }

    /// <summary>Writes a member. A property may refuse what it gets.</summary>
    private void Set(object thing, AuthoredMember member, object? value, Written place)
    {
        try
        {
            member.Set(thing, value);
        }
        catch (Exception failure)
        {
            loading.Report(place, $"{member.Name} can't be set: {failure.GetBaseException().Message}");
        }
    }

    private void FillObject(Draft draft, AuthoredMember member, Draft value)
    {
        Fill(value);
        Write(draft, member, value.Thing, value.Piece.Place);
    }

    private void FillList(Draft draft, Draft.Field field)
    {
        Type type = field.Member.Type;
        IList list = ListForm.New(type, field.Entries.Count);
        // Entries can need their neighbours while they are read: the colours of a theme.
        if (!type.IsArray) Write(draft, field.Member, list, draft.Piece.Place);
        for (int i = 0; i < field.Entries.Count; i++)
        {
            Draft entry = field.Entries[i];
            bool isValue = entry.Thing.GetType().IsValueType;
            if (isValue) Fill(entry);
            if (type.IsArray) list[i] = entry.Thing;
            else list.Add(entry.Thing);
            if (!isValue) Fill(entry);
        }
        if (type.IsArray) Write(draft, field.Member, list, draft.Piece.Place);
    }
}
