namespace Engine;

/// <summary>An element as it is to be built: what its file says, with the changes of whoever uses it as a template.</summary>
/// <param name="joint">For a joint of a model: its path.</param>
/// <param name="fromObject">For a component: changes that were asked for by the id of its object.</param>
internal readonly struct MarkupPiece(MarkupElement element, Scope scope, string joint = "", IReadOnlyList<Written>? fromObject = null)
{
    private static readonly List<Written> Nothing = [];

    public MarkupElement Element => element;
    public Scope Scope => scope;
    public string Name => element.Name;

    /// <summary>A template itself, where it is copied.</summary>
    public bool IsCopiedRoot => scope.Template == element;

    /// <summary>What its user calls a copy; else its own id.</summary>
    public string? Id => IsCopiedRoot ? scope.Name : element.Id;

    private Changes.Change? Change => scope.Changes?.Find(IsCopiedRoot ? "" : joint.Length > 0 ? joint : element.Id ?? "\0");

    /// <summary>Later ones go before earlier ones.</summary>
    private IReadOnlyList<Written> ChangedValues
    {
        get
        {
            IReadOnlyList<Written> values = Change?.Values ?? Nothing;
            // Whoever copies a copy has the last word, whichever id he uses.
            return fromObject == null ? values : [.. fromObject.Concat(values).OrderByDescending(value => value.Scope.Depth)];
        }
    }

    /// <summary>An attribute for what the element itself says, such as its name.</summary>
    public Written Place => new("", "", element.Line, scope);

    public Written? Find(string attribute)
    {
        IReadOnlyList<Written> changed = ChangedValues;
        for (int i = changed.Count - 1; i >= 0; i--)
            if (changed[i].Name == attribute) return changed[i];
        bool isAboutTemplate = IsCopiedRoot && attribute == "isTemplate";
        return !isAboutTemplate && element.Find(attribute) is { } own ? new(own.Name, own.Text, own.Line, scope) : null;
    }

    public List<Written> Attributes()
    {
        List<Written> all = new(element.Attributes.Length);
        foreach (MarkupAttribute attribute in element.Attributes)
            if (!IsCopiedRoot || attribute.Name != "isTemplate") all.Add(new(attribute.Name, attribute.Text, attribute.Line, scope));
        IReadOnlyList<Written> changed = ChangedValues;
        for (int i = 0; i < changed.Count; i++) Replace(all, changed[i]);
        return all;

        static void Replace(List<Written> all, Written value)
        {
            all.RemoveAll(a => a.Name == value.Name);
            all.Add(value);
        }
    }

    public List<MarkupPiece> Children()
    {
        List<MarkupPiece> all = new(element.Children.Length);
        Changes.Change? change = Change;
        IReadOnlyList<Written> values = ChangedValues;
        foreach (MarkupElement child in element.Children)
        {
            MarkupPiece piece = new(child, scope, JointOf(child));
            if (!IsIn(values, child.Name) && piece.Change is not { IsRemoved: true }) all.Add(piece);
        }
        if (change == null) return all;
        foreach (MarkupPiece addition in change.Additions) all.AddRange(addition.Children());
        return all;

        static bool IsIn(IReadOnlyList<Written> values, string name)
        {
            for (int i = 0; i < values.Count; i++)
                if (values[i].Name == name) return true;
            return false;
        }
    }

    /// <summary>The component with one more change that was written for its object's id.</summary>
    public MarkupPiece With(Written value) => new(element, scope, joint, [.. fromObject ?? [], value]);

    /// <summary>What the user of a template hangs on joints of its model.</summary>
    public IReadOnlyList<(string Joint, MarkupPiece Addition)> OnJoints => Change?.OnJoints ?? [];

    private string JointOf(MarkupElement child)
    {
        if (child.Name != "Joint" || scope.Changes == null || child.Find("name") is not { } name) return "";
        return joint.Length == 0 ? name.Text : $"{joint}/{name.Text}";
    }
}
