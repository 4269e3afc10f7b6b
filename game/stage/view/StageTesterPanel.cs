/*
 * Builds rows of switches and numbers by reflection, from the tester's fields and the marked
 * members of the stage's parts. Each member becomes an Entry, which hides whether a field, a
 * property or a method stands behind it. A tap or a finished input calls Set and then reads Get
 * again, so the row shows the value that really holds. The rows are filled once at the start and
 * stay bound to the objects found then.
 */
using System.Globalization;
using System.Reflection;

namespace TeeSurge;

/// <summary>
/// All switches and numbers of the <see cref="StageTester"/>, for developers, and what the stage's parts mark as <see cref="TestMemberAttribute"/>.
/// What only counts when a hole begins holds after "Reload".
/// </summary>
public sealed class StageTesterPanel : Component
{
    /// <summary>
    /// A Type of void stands for a method without a parameter. Methods have no value, so their Get
    /// gives null.
    /// </summary>
    sealed record Entry(string Name, Type Type, Func<object?> Get, Action<object> Set);

    public Node vSwitch = null!, vNumber = null!;
    StageTester mTester = null!;

    protected override void WhenStarted()
    {
        mTester = Node.FindAny<StageTester>()!;
        // Tester fields are set through mTester.Change, not directly as the members of the stage's
        // parts are.
        var entries = Members.Of(typeof(StageTester)).Values.Where(member => member.Info is FieldInfo)
            .Select(member => new Entry(member.Name, member.Type, () => member.Get(mTester), value => mTester.Change(member, value))).Concat(OfTheStage()).ToList();
        Rows.Fill(vSwitch, entries.Where(entry => entry.Type == typeof(bool) || entry.Type == typeof(void)), (row, entry) =>
        {
            Label(row, entry);
            ShowOn(row, entry);
            row.Get<BaseButton>()!.onClickEvent.Add(() =>
            {
                // A method's null counts as not true, so one with a bool parameter is called with
                // true at each tap, and one without a parameter ignores the value.
                entry.Set(entry.Get() is not true);
                ShowOn(row, entry);
            });
        });
        // Members of other types, such as strings or vectors, get no row.
        Rows.Fill(vNumber, entries.Where(entry => entry.Type == typeof(int) || entry.Type == typeof(float) || entry.Type.IsEnum), (row, entry) =>
        {
            Label(row, entry);
            var field = row.GetBelow<InputField>()!;
            field.Value = Text(entry);
            field.Ended.Add(text =>
            {
                // Text that isn't a finite number changes nothing. For int and enum the fraction
                // is cut off, so 2.7 sets 2.
                if (float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
                    entry.Set(entry.Type == typeof(float) ? number : entry.Type.IsEnum ? Enum.ToObject(entry.Type, (int)number) : (int)number);
                // Written back even after a refused input, so wrong text gives way to the current
                // value.
                field.Value = Text(entry);
            });
        });
    }

    static IEnumerable<Entry> OfTheStage()
    {
        // Without a hole on the stage the panel still works, with the tester's own rows only.
        if (Node.FindAny<ViewGolfHole>() is not { } hole) return [];
        object?[] parts = [hole.vStageCamControl, hole.vStageCamControl.testPhaseData, hole.vUIDragBall, hole.vUIDirectionArrow, hole.aViewGolfBall.lineRendControl, hole.vAimMarkerMatControl];
        // OfType drops parts that are null. GetMembers returns public members only, so a mark on a
        // private one has no effect.
        return parts.OfType<object>().SelectMany(part => part.GetType().GetMembers().Where(member => member.IsDefined(typeof(TestMemberAttribute))).Select(member => Of(part, member)));
    }

    /// <summary>
    /// The method with exactly one parameter has to be matched first, because the next case takes
    /// any method and calls it with no arguments.
    /// </summary>
    static Entry Of(object pPart, MemberInfo pMember) => pMember switch
    {
        FieldInfo field => new(field.Name, field.FieldType, () => field.GetValue(pPart), value => field.SetValue(pPart, value)),
        PropertyInfo property => new(property.Name, property.PropertyType, () => property.GetValue(pPart), value => property.SetValue(pPart, value)),
        MethodInfo { Name: var name } method when method.GetParameters() is [var number] => new(name, number.ParameterType, () => null, value => method.Invoke(pPart, [value])),
        MethodInfo method => new(method.Name, typeof(void), () => null, _ => method.Invoke(pPart, [])),
        _ => throw new NotSupportedException(pMember.ToString()),
    };

    static string Text(Entry pEntry)
    {
        var value = pEntry.Get();
        // Enums are shown as their number, which is also what the input expects:
        // CamMovementType.Perfect reads 2.
        return Convert.ToString(value is Enum ? Convert.ToInt32(value) : value, CultureInfo.InvariantCulture) ?? "";
    }

    static void ShowOn(Node pRow, Entry pEntry) => pRow.Get<Image>()!.Sprite = Assets.Load<Sprite>(pEntry.Get() is true ? "row_own" : "row");

    static void Label(Node pRow, Entry pEntry) => pRow.Child("Name")!.Get<Text>()!.Value = pRow.Name = pEntry.Name;

    public void Reload() => mTester.ReloadMap();
}
