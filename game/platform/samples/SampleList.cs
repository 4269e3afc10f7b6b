/*
 * Turns the operation texts into headings and buttons, created from layouts below this node, and
 * then sets the node's height to fit. SampleScreen calls Build when it is created, and a pressed
 * SampleButton sends its node's name to that screen as the operation.
 */
namespace TeeSurge;

/// <summary>Two columns of buttons for the operations of a screen. "#" begins a heading; what stands in brackets is the operation's argument.</summary>
public sealed class SampleList : Component
{
    const string cButton = "platform/samples/button", cHeading = "platform/samples/heading";
    const float cRow = 100, cHeadingRow = 74, cColumn = 256, cEdge = 14;

    public string[] vOperations = [];

    public void Build()
    {
        // y is the distance from the top. One heading and three buttons go 14, 88, 188, 288, which
        // makes a height of 302.
        var (y, column) = (cEdge, 0);
        void EndRow()
        {
            // Moves down only if the row holds a button, so a heading after a full row leaves no
            // gap.
            if (column == 1) y += cRow;
            column = 0;
        }

        foreach (var operation in vOperations)
        {
            // Reads the first character, so an entry must not be empty.
            if (operation[0] == '#')
            {
                EndRow();
                Put(cHeading, 0, y).GetBelow<Text>(true)!.Value = operation[1..];
                y += cHeadingRow;
                continue;
            }
            // "Open(5)" gives the name "Open" and the argument "5"; without brackets the argument
            // is empty.
            var parts = operation.Split('(', ')');
            var button = Put(cButton, column == 0 ? -cColumn : cColumn, y).Get<SampleButton>()!;
            (button.Node.Name, button.vArgument) = (parts[0], parts.Length > 1 ? parts[1] : "");
            if (column == 0) column = 1;
            else EndRow();
        }
        EndRow();
        Node.Rect!.Size = new(Node.Rect.Size.X, y + cEdge);
    }

    Node Put(string pLayout, float pX, float pY)
    {
        var node = Layouts.Create(pLayout, Node)!;
        node.Rect!.Position = new(pX, -pY);
        return node;
    }
}
