/*
 * Registers two syntax checks with the compiler and reports what they find as errors.
 * CheckAssignment looks at plain assignments whose right side is a written-out tuple, and lets
 * swaps through by way of IsSwap. CheckDeclaration counts the names in field, event and local
 * declarations. The checks share nothing but the two read-only descriptors, which Rule builds;
 * DroppedTaskAnalyzer calls Rule too, so its diagnostic gets the same category and severity.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers
{
    /// <summary>
    /// Reports statements that assign or declare several things, because a search for writers or a breakpoint should find each of them.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class OneThingAnalyzer : DiagnosticAnalyzer
    {
        static readonly DiagnosticDescriptor Packed = Rule(
            "ONE001",
            "Write each assignment as a statement of its own. A tuple is for a swap, or to take a result apart."
        );
        static readonly DiagnosticDescriptor Several = Rule("ONE002", "Declare each of these names in a statement of its own");

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Packed, Several);

        public override void Initialize(AnalysisContext context)
        {
            // The checks may now run in parallel, so they must not keep mutable state in fields.
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            context.RegisterSyntaxNodeAction(CheckAssignment, SyntaxKind.SimpleAssignmentExpression);
            context.RegisterSyntaxNodeAction(
                CheckDeclaration,
                SyntaxKind.FieldDeclaration,
                SyntaxKind.EventFieldDeclaration,
                SyntaxKind.LocalDeclarationStatement
            );
        }

        static void CheckAssignment(SyntaxNodeAnalysisContext context)
        {
            var assignment = (AssignmentExpressionSyntax)context.Node;
            // A call on the right, as in "(a, b) = Read()", takes a result apart and passes.
            if (!(assignment.Right is TupleExpressionSyntax values))
                return;
            // "var (a, b) = (1, 2)" is ONE002. "(a, b) = (1, a)" is ONE001, because b is not read
            // in the other value, while "(a, b) = (b, a + b)" counts as a swap. "pair = (1, 2)"
            // matches neither branch and passes.
            if (assignment.Left is DeclarationExpressionSyntax)
                context.ReportDiagnostic(Diagnostic.Create(Several, assignment.GetLocation()));
            else if (assignment.Left is TupleExpressionSyntax targets && !IsSwap(targets, values))
                context.ReportDiagnostic(Diagnostic.Create(Packed, assignment.GetLocation()));
        }

        /// <summary>
        /// Swaps are allowed: each target is also read as a value, so separate statements would need a temporary variable.
        /// </summary>
        static bool IsSwap(TupleExpressionSyntax targets, TupleExpressionSyntax values) =>
            targets.Arguments.All(target =>
                values
                    .Arguments.Where((_, i) => i != targets.Arguments.IndexOf(target))
                    .Any(value => value.DescendantNodes().Any(part => SyntaxFactory.AreEquivalent(part, target.Expression)))
            );

        static void CheckDeclaration(SyntaxNodeAnalysisContext context)
        {
            // Single throws unless the node has exactly one variable declaration as a child, which
            // holds for the three registered kinds.
            var names = context.Node.ChildNodes().OfType<VariableDeclarationSyntax>().Single().Variables;
            // Locals without a value are filled together, by one call.
            bool isFilledLater = context.Node is LocalDeclarationStatementSyntax && names.All(static name => name.Initializer == null);
            // "int a, b;" passes as a local but is reported as a field; "int a, b = 1;" is
            // reported in both places.
            if (names.Count > 1 && !isFilledLater)
                context.ReportDiagnostic(Diagnostic.Create(Several, context.Node.GetLocation()));
        }

        internal static DiagnosticDescriptor Rule(string id, string message) =>
            new DiagnosticDescriptor(id, message, message, "Statements", DiagnosticSeverity.Error, true);
    }
}
