using System.Globalization;
using System.Reflection;

namespace TeeSurge;

/// <summary>All switches and numbers of the <see cref="StageTester"/>, for developers. What only counts when a hole begins holds after "Reload".</summary>
public sealed class StageTesterPanel : Component
{
    public Node vSwitch = null!, vNumber = null!;
    StageTester mTester = null!;

    protected override void WhenStarted()
    {
        mTester = Node.FindAny<StageTester>()!;
        var members = Members.Of(typeof(StageTester)).Values.Where(member => member.Info is FieldInfo).ToList();
        Rows.Fill(vSwitch, members.Where(member => member.Type == typeof(bool)), (row, member) =>
        {
            Label(row, member);
            ShowOn(row, member);
            row.Get<BaseButton>()!.onClickEvent.Add(() =>
            {
                mTester.Change(member, !IsOn(member));
                ShowOn(row, member);
            });
        });
        Rows.Fill(vNumber, members.Where(member => member.Type == typeof(int) || member.Type == typeof(float)), (row, member) =>
        {
            Label(row, member);
            var field = row.GetBelow<InputField>()!;
            field.Value = Convert.ToString(member.Get(mTester), CultureInfo.InvariantCulture)!;
            field.Ended.Add(text =>
            {
                if (float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)) mTester.Change(member, member.Type == typeof(int) ? (int)number : number);
                field.Value = Convert.ToString(member.Get(mTester), CultureInfo.InvariantCulture)!;
            });
        });
    }

    bool IsOn(Member pMember) => pMember.Get(mTester) is true;
    void ShowOn(Node pRow, Member pMember) => pRow.Get<Image>()!.Sprite = Assets.Load<Sprite>(IsOn(pMember) ? "row_own" : "row");

    static void Label(Node pRow, Member pMember) => pRow.Child("Name")!.Get<Text>()!.Value = pRow.Name = pMember.Name;

    public void Reload() => mTester.ReloadMap();
}
